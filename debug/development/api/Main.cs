namespace App.Sequence.Development.ApiTest;

/// <summary>Sends what the game can ask of its servers, so that a developer sees it arrive.</summary>
public sealed class Main : ToolMain<View>
{
    protected override void Setup(View view)
    {
        Controller controller = GetComponent<Controller>()!;
        view.onClickBack = Leave;
        view.Setup(controller.tests, controller.Begin);
        controller.Setup();
    }
}

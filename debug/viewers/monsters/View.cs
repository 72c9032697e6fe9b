/*
 * Shows one monster model, or all of a folder in rows, and lets the panel step through them. Setup
 * connects the panel's callbacks and reads the folder, whose numbered models fill m_ModelNumbers.
 * SetModel and AllShowModel both clear m_ShowModels and fill it anew; the motion methods work on
 * whatever it holds. Models arrive later through callbacks, which start the motion or set the
 * place. OnUpdate takes the keys and hides the speed text when its time is over.
 */
using System;
using System.Globalization;
using System.Linq;
using System.Numerics;
using Engine;

namespace App.Sequence.Viewer.MonsterViewer;

/// <summary>One monster on the stage, or all of them, with everything that they can do.</summary>
public sealed partial class View : ViewerView
{
    private const float SpeedTextTime = 3;
    private const int Columns = 4;

    /// <summary>From here all of them are seen.</summary>
    private const float ZoomOfAll = 200;

    /// <summary>How far one of all monsters stands from the next.</summary>
    [Authored] private float m_IntervalWidth = 22;
    [Authored] private string m_FilePath = "Prefabs/Objects/Monsters";
    [Authored] private SelecterBase m_Selecter = null!;
    [Authored] private GameObject m_ViewButton = null!;
    [Authored] private Text m_ModeText = null!;
    [Authored] private Text m_PlaySpeedText = null!;
    [Authored] private Slider m_PlaySpeedSlider = null!;

    private int[] m_ModelNumbers = [];
    private StageModel[] m_ShowModels = [];
    private int m_ModelNumber;
    /// <summary>
    /// Starts at the limit, which means that no text is waiting to be hidden.
    /// </summary>
    private float m_ViewPlaySpeedTime = SpeedTextTime;

    /// <summary>Brings the hidden panel back.</summary>
    public void OnViewClick() => SetPanel(true);

    public void ChangePlaySpeed(float value)
    {
        // Stopped models must keep speed zero; PlayMotion gives them the slider's value later.
        if (!m_StopFlag)
        {
            ForEachAnimator(animator => animator.Speed = value);
            m_PlaySpeedText.Content = string.Create(CultureInfo.InvariantCulture, $"Speed:{value:0.##}");
            m_PlaySpeedText.Enabled = true;
            m_ViewPlaySpeedTime = 0;
        }
    }

    public override void Setup()
    {
        m_Selecter.onNextClick = () => Turn(1);
        m_Selecter.onBackClick = () => Turn(-1);
        // From 2003 this goes to 3003 if there is one, or else to 3001; families without either
        // are passed over.
        m_Selecter.onNext2Click = () => SetModel(ModelNumbers.FindFamily(m_ModelNumbers, m_ModelNumber, 1));
        m_Selecter.onBack2Click = () => SetModel(ModelNumbers.FindFamily(m_ModelNumbers, m_ModelNumber, -1));
        m_Selecter.onEnterClick = Search;
        m_Selecter.onHideClick = () => SetPanel(false);
        m_Selecter.onNextMotionClick = () => TurnMotion(1);
        m_Selecter.onBackMotionClick = () => TurnMotion(-1);
        m_Selecter.onFileSelectClick = SelectFolder;
        m_Selecter.onAllModelClick = AllShowModel;
        m_Selecter.SearchFailureFlag(false);
        m_Selecter.TextFileName = m_FilePath;
        m_Selecter.TextFileNameEnabled(false);
        m_PlaySpeedText.Enabled = false;
        SetPanel(true);
        MotionStateSetUp();
        FileLoadSetUp();
    }

    protected override void OnUpdate()
    {
        TakeKeys();
        if (m_ViewPlaySpeedTime < SpeedTextTime)
        {
            // Unscaled, so the text goes after three real seconds even when game time is slowed or
            // halted.
            m_ViewPlaySpeedTime += Time.UnscaledDelta;
            m_PlaySpeedText.Enabled = m_ViewPlaySpeedTime < SpeedTextTime;
        }
    }

    protected override void OnDestroy() => ClearModels();

    private void SetPanel(bool isShown)
    {
        m_Selecter.GameObject.SetActive(isShown);
        m_ViewButton.SetActive(!isShown);
    }

    /// <summary>Takes what the folder has. One without any model changes nothing.</summary>
    private void FileLoadSetUp()
    {
        // Takes paths whose last part is nothing but digits: "Monsters/1001" gives 1001, while
        // "Monsters/1001_a" gives 0 and drops out with the other zeros.
        int[] numbers = [.. EngineHost.Current.Content.List(m_FilePath)
            .Select(static path => int.TryParse(path.Split('/')[^1], NumberStyles.None, CultureInfo.InvariantCulture, out int number) ? number : 0)
            .Where(static number => number > 0)];
        if (numbers.Length > 0)
        {
            (m_ModelNumbers, m_MotionIndex) = (numbers, 0);
            SetModel(numbers[0]);
        }
    }

    /// <summary>The first press shows the field, the next one takes what stands in it.</summary>
    private void SelectFolder()
    {
        bool isShown = m_Selecter.TextFileNameActive;
        // Loads only when the field was open and its text differs, so closing it untouched keeps
        // the current model.
        if (isShown && m_Selecter.TextFileName != m_FilePath)
        {
            m_FilePath = m_Selecter.TextFileName;
            FileLoadSetUp();
        }

        m_Selecter.TextFileNameEnabled(!isShown);
    }

    private void Search()
    {
        // Digits only, without sign or spaces, and the number must be in the folder's list;
        // otherwise the model stays and the failure text shows.
        bool isFound = int.TryParse(m_Selecter.TextSearchName, NumberStyles.None, CultureInfo.InvariantCulture, out int number) && m_ModelNumbers.Contains(number);
        m_Selecter.SearchFailureFlag(!isFound);
        if (isFound)
        {
            SetModel(number);
        }
    }

    /// <summary>
    /// Goes by the order of the list and wraps: with four models, one back from the first gives (0
    /// - 1 + 4) % 4 = 3, the last.
    /// </summary>
    private void Turn(int step) =>
        SetModel(m_ModelNumbers[(Array.IndexOf(m_ModelNumbers, m_ModelNumber) + step + m_ModelNumbers.Length) % m_ModelNumbers.Length]);

    private void SetModel(int number)
    {
        // More than one model means that all were shown and the camera was moved far back for
        // them, so it has to return first.
        if (m_ShowModels.Length > 1)
        {
            OnClickResetCamera();
        }

        ClearModels();
        m_ModelNumber = number;
        m_Selecter.TextModelName = $"prefabName\n{number}";
        m_ShowModels = [new StageModel()];
        // The motion starts in the callback, as there is no animator to play it before the model
        // has come.
        m_ShowModels[0].Show($"{m_FilePath}/{number}", stage.parentModelView, _ => PlayMotion());
        ShowMotionName();
    }

    /// <summary>Side by side, the last ones at the bottom. They idle until they are told something else.</summary>
    private void AllShowModel()
    {
        ClearModels();
        // With all shown there is no single current one; the first stands for it, so that stepping
        // on has a place to start from.
        m_ModelNumber = m_ModelNumbers[0];
        m_Selecter.TextModelName = "prefabName\n全表示";
        m_ShowModels = Array.ConvertAll(m_ModelNumbers, static _ => new StageModel());
        for (int i = 0; i < m_ShowModels.Length; i++)
        {
            // Four columns centred on zero: at a width of 22 they stand at -33, -11, 11 and 33,
            // and each further row is 22 higher. The variable is made anew in each round, so every
            // callback keeps its own place.
            Vector3 place = new Vector3((i % Columns) - 1.5f, i / Columns, 0) * m_IntervalWidth;
            m_ShowModels[i].Show($"{m_FilePath}/{m_ModelNumbers[^(i + 1)]}", stage.parentModelView, model => model.Transform.LocalPosition = place);
        }

        // Rounds up: nine models make (9 + 3) / 4 = 3 rows, and the camera aims at half their
        // height, 33.
        int rows = (m_ShowModels.Length + Columns - 1) / Columns;
        stage.cameraController.rootPosition = Vector3.UnitY * (rows * m_IntervalWidth / 2);
        stage.cameraController.zoom = ZoomOfAll;
    }

    private void ClearModels()
    {
        // Must run before the array is replaced, since nothing else here holds the models to clear
        // them.
        Array.ForEach(m_ShowModels, static model => model.Clear());
        m_ShowModels = [];
    }
}

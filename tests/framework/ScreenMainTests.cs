/*
 * Checks the behaviour that screens with a view inherit from ScreenMain. The constructor writes
 * the prefabs of the screen and its view, then adds the loader and the UI root they need. The
 * tests show the screen, set Model to make it ready, and follow the view's alpha, its input and
 * the back key over the frames. Framed.Main and Framed.View are the smallest screen and view that
 * allow this.
 */
using App.General;
using App.Sequence;
using Engine;
using Fwk.Graphics;
using Fwk.Resource;
using Xunit;

namespace Tests
{
    /// <summary>The frame that all screens with a view share.</summary>
    public sealed class ScreenMainTests : SequenceTest
    {
        public ScreenMainTests()
        {
            Write("Prefabs/Framed.xml", "<object><Framed.Main/></object>");
            Write("Prefabs/Sequence/Framed/View.xml", """<object><Framed.View fadeTweens="."/><CanvasGroup/><TweenCanvasGroup start="0" end="1" animationTime="0.2"/></object>""");
            new GameObject("Loader").AddComponent<ResourceLoader>();
            _ = new GameObject("Roots").AddAuthored<UIRoot>(("m_Roots", new[] { new GameObject(UIRoot.Main, isRect: true) }));
        }

        /// <summary>
        /// Looked up anew at every use, because the view appears and goes with its screen; null
        /// means that there is none.
        /// </summary>
        private static Framed.View? View => UIRoot.instance!.FindRoot(UIRoot.Main)!.GetComponentInChildren<Framed.View>();

        private static float Alpha => View!.GetComponent<CanvasGroup>()!.Alpha;

        private Framed.Main Screen => Manager.GameObject.GetComponentInChildren<Framed.Main>()!;

        [Fact]
        public void TheViewComesWithItsModelAndGoesWithItsScreen()
        {
            Show("Framed");
            // The view exists before the model does, but stays invisible and is not set up.
            Assert.Equal((0, false), (Alpha, View!.IsSetUp));

            // An empty text is enough, since readiness only asks for a model that is not null.
            Screen.Model = "";
            Step(30);
            Assert.Equal((1, true), (Alpha, View.IsSetUp));

            // Both are asked for in one go, and only the first request of a leaving screen counts.
            Screen.GoTo("First", "Second");
            Step(5);
            // Caught in the middle of the fade of 0.2 seconds: the view must not vanish at once.
            Assert.InRange(Alpha, 0.01f, 0.99f);
            Step(40);
            Assert.Null(View);
            Assert.Equal("First", Manager.sequenceName);
            Assert.Empty(Errors);
        }

        [Fact]
        public void ThePlayerWaitsWhileTheScreenAsksTheServer()
        {
            Show("Framed");
            Screen.Model = "";
            Screen.Requests.Connect();
            Step(30);
            Assert.Equal((false, false), (View!.blocksRaycastsView, IsBackKeyFree));
            Screen.Requests.Disconnect();
            // No frame is stepped in between, so the end of a request frees the player
            // immediately.
            Assert.Equal((true, true), (View.blocksRaycastsView, IsBackKeyFree));

            // One that is never answered.
            Screen.Requests.Connect();
            // Leaving the screen drops its open request; otherwise the back key would stay blocked
            // for good.
            Show("First");
            Step(20);
            Assert.True(IsBackKeyFree);
        }
    }
}

namespace Tests.Framed
{
    internal sealed class Main : ScreenMain<View>
    {
        public string? Model { get; set; }

        public ConnectNotifier Requests { get; } = new();

        public void GoTo(params string[] screens)
        {
            foreach (string screen in screens)
            {
                GoTo(screen, false);
            }
        }

        protected override bool IsReady() => Model is not null;

        protected override void Setup(View view)
        {
            view.IsSetUp = true;
            // Ties the notifier to this screen: while it is connected, the view takes no input and
            // the back key is held.
            WaitsFor(Requests);
        }
    }

    internal sealed class View : ScreenView
    {
        public bool IsSetUp { get; set; }
    }
}

/*
 * Plays the way from the first screen through login and loading into the game, and back to the
 * login, against a simulated host and account service. start() puts a new launcher and a recording
 * game into two shared variables, so it must run before a test uses either. A test then changes
 * launcher.answers, taps controls or calls the windows, and launcher.run() carries out what
 * follows. An answer set to undefined keeps its request open; putting it back answers the request
 * late. Results are read mainly from game.calls, the open windows and the account singleton.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import * as tips from '#core/base/tips';
import { ZXComStrPre } from '#core/base/ZXComStrPre';
import { LoginAdp } from '#core/host/adapters';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { UIMgr } from '#core/window/UIMgr';
import { WND_BASEID } from '#core/window/WND_BASEID';
import { WndConfirm } from '#core/window/WndConfirm';
import { Events } from '#platform/events/GameEvent';
import { testHost } from '#platform/host/testing/TestHost';
import { tapObject } from '#platform/input/TouchInput';
import type { Label } from '#platform/ui/Label';
import type { TextInput } from '#platform/ui/TextInput';
import { GameScript, TestLauncher } from '#world/account/testing/TestLauncher';
import { ZXAccMgr } from '../account/ZXAccMgr';
import { ZXServerIpMgr } from '../account/ZXServerIpMgr';
import { stored } from '../resource/stored';
import { E_QufuEvt } from './E_QufuEvt';
import { rememberedAccount } from './rememberedAccount';
import { WndAgreenments } from './WndAgreenments';
import { WndLoading } from './WndLoading';
import { WndLogin } from './WndLogin';
import { WndNoneLogin } from './WndNoneLogin';
import { WndRegister } from './WndRegister';
import { WndSelSvr } from './WndSelSvr';

/** A game that records the calls of the launcher. */
class TestGame extends LoginAdp {
  /**
   * Holds the calls in the order they came, so that one comparison checks order, number and
   * account together. It grows over a whole test, also across relogins.
   */
  readonly calls: string[] = [];
  /**
   * Returning true makes WndLoading start its ten-second limit. With false it would go straight to
   * the failed state and no timeout could be tested.
   */
  override ConnectServer(): boolean {
    this.calls.push(`connect ${ZXAccMgr.Ins.SELSVRID} as ${ZXAccMgr.Ins.SDKUID}`);
    return true;
  }
  override OnConnectServerTimeout(): void {
    this.calls.push('timeout');
  }
  /**
   * WndLoading calls this in its last step, after the first screen is loaded and a short delay, so
   * "enter" means that login messages and resources were both there.
   */
  override OnLoadingEnd(): void {
    this.calls.push('enter');
  }
}

let launcher: TestLauncher;
let game: TestGame;

/** Starts the client up to the login window. */
async function start(record = {}, answers: TestLauncher['answers'] = {}): Promise<void> {
  // The game must exist before the launcher runs, because the hook below hands over whatever this
  // variable holds when the game's script starts.
  game = new TestGame();
  launcher = new TestLauncher(record, { zxgame: { g_OnMainJSLoaded: () => gGameAdp.SetLoginAdp(game) } });
  // Set before the first run, so that requests made during the start already get these answers.
  Object.assign(launcher.answers, answers);
  await launcher.run();
}

async function tap(control: Parameters<typeof tapObject>[0]): Promise<void> {
  // The tap alone only triggers the handler. The run afterwards lets requests, timers and windows
  // settle before the test looks at them.
  tapObject(control);
  await launcher.run();
}

async function logIn(name: string): Promise<void> {
  // Writes into the field directly, without a keyboard, so the name login has to be open at this
  // point.
  WndNoneLogin.Ins.ui.idtext.text = name;
  await tap(WndNoneLogin.Ins.ui.Btn_Yes2);
}

const begin = () => tap(WndLogin.Ins.ui.btnBegin);
const isOpen = (id: number) => UIMgr.Ins.IsWndVisible(id);
/** The shown question. It contains text ids, because the tests load no texts. */
const question = () => (isOpen(WND_BASEID.WND_CONFIRM) ? WndConfirm.Ins.ui.Content0.text : '');
const answerYes = () => tap(WndConfirm.Ins.ui.Btn_Yes2);

/** The server accepts the player and sends everything. */
function serverAccepts(): void {
  // Either order would do: WndLoading checks again after each event and enters only when messages
  // and resources are both complete.
  WndLogin.Ins.OnEvt(E_QufuEvt.connect, true);
  WndLoading.Ins.OnMsgLoginEnd();
}

describe('from the first screen to the game', () => {
  test('in the usual order', async () => {
    await start();
    expect(isOpen(WND_BASEID.WND_LOGIN)).toBe(true);
    // Delivers the game's script. Without it, "begin" would not connect.
    GameScript.arrive();
    await logIn('ada');
    expect(WndLogin.Ins.ui.Name.text).toBe('S1 Dawnfield');
    await begin();
    // No "enter" yet: the resources alone are not enough while the server's login messages are
    // missing.
    expect(game.calls).toEqual(['connect 1 as ada']);
    serverAccepts();
    await launcher.run();
    expect(game.calls).toEqual(['connect 1 as ada', 'enter']);
    expect(isOpen(WND_BASEID.WND_LOGIN)).toBe(false);
  });

  test('the name of the last time is offered again, and the player hears that another one is not his', async () => {
    // Replaces the tip and records its arguments, so that the text id and the remembered name can
    // be compared below.
    const told = vi.spyOn(tips, 'successTip_strFormat').mockReturnValue();
    await start();
    await logIn('ada');
    UIMgr.Ins.CloseWindow(WND_BASEID.WND_NONE_LOGIN);
    testHost.advance(31_000, 500);
    WndNoneLogin.Ins.OpenWindow();
    await launcher.run();
    const offered = WndNoneLogin.Ins.ui.idtext.text;
    await logIn('adda');
    // The tip names "ada", the remembered account, and not the "adda" that was just written.
    expect([offered, told.mock.calls]).toEqual(['ada', [[10110001, 'ada']]]);
  });

  // A blank at the end is dropped if the name without it is the remembered one. If the remembered
  // name itself ends in a blank, that blank belongs to the account and must stay, or the player
  // would land in a different account.
  test.each([
    ['ada', 'ada ', 'ada'],
    ['ada ', 'ada ', 'ada '],
  ])('who was "%s" the last time and writes "%s" plays as "%s"', async (remembered, written, name) => {
    // Has to be stored before the start, as the result of an earlier visit.
    stored.guest.set(remembered);
    await start();
    GameScript.arrive();
    await logIn(written);
    await begin();
    expect(game.calls).toEqual([`connect 1 as ${name}`]);
  });

  test('"begin" before the login opens the login', async () => {
    await start();
    // Confirms without having written a name, which must not count as a login.
    await tap(WndNoneLogin.Ins.ui.Btn_Yes2);
    UIMgr.Ins.CloseWindow(WND_BASEID.WND_NONE_LOGIN);
    await begin();
    expect([isOpen(WND_BASEID.WND_NONE_LOGIN), game.calls]).toEqual([true, []]);
  });

  test('a choice of server leaves the agreement as the player has ticked it', async () => {
    await start({ cfgExt: { agreeHandleSelect: 1 } });
    GameScript.arrive();
    await logIn('ada');
    const { checkAgree } = WndLogin.Ins.ui;
    expect(checkAgree.selected).toBe(false);
    // Ticked by hand before the server is chosen. If the choice reset the box, "begin" would ask
    // for the agreement and no connection would be recorded.
    checkAgree.selected = true;
    WndSelSvr.Ins.choose(ZXServerIpMgr.Ins.GetServerData()[0]);
    await begin();
    expect(game.calls).toHaveLength(1);
  });

  test('"begin" before the game\'s code is there neither enters nor queues', async () => {
    await start();
    await logIn('ada');
    await begin();
    GameScript.arrive();
    await launcher.run();
    // The early tap is forgotten: the script's arrival alone must not connect. Only the second tap
    // does.
    expect(game.calls).toEqual([]);
    await begin();
    expect(game.calls).toHaveLength(1);
  });

  test.each([
    ['cannot be loaded', () => GameScript.arrive(false)],
    [
      'does not start',
      () => {
        // The assignment puts a throwing function on the object itself, so the script arrives but
        // fails in its own start hook.
        gGameAdp.SetLoginAdp = () => {
          throw new Error('broken');
        };
        GameScript.arrive();
        // Removes the throwing function again, which uncovers the original method. This must
        // happen after the failed start and before the second arrival, which needs the working
        // method.
        Reflect.deleteProperty(gGameAdp, 'SetLoginAdp');
      },
    ],
  ])('code that %s is asked for again, and "begin" then enters', async (_what, fail) => {
    await start();
    await logIn('ada');
    fail();
    await launcher.run();
    expect(question()).toBe('ERROR 50');
    // Agreeing asks for the script again, so a second arrival is needed before "begin" can
    // connect.
    await answerYes();
    GameScript.arrive();
    await launcher.run();
    await begin();
    expect(game.calls).toEqual(['connect 1 as ada']);
  });

  test('the servers show once both the account and the remote switches are there', async () => {
    await start({ XYXCFGURL: 'http://world/cfg/' });
    await logIn('ada');
    // The account is known, but the remote switches are not. Showing the servers now could offer
    // some that the switches rule out.
    expect(WndLogin.Ins.ui.serG.visible).toBe(false);
    launcher.answers['/cfg/xiaoyouxicfg.json'] = () => ({ def: { lowFps: 20 }, 1004: { beginSvr: 2 } });
    await launcher.run(1000);
    expect(WndLogin.Ins.ui.serG.visible).toBe(true);
    // With beginSvr 2, a server with id 1 must be missing from the list.
    expect(ZXServerIpMgr.Ins.GetServerData().every((server) => server.sk_id >= 2)).toBe(true);
  });

  test('a group of resources that fails is told, and the game is not entered without it', async () => {
    // The group rc_base consists of one file whose content is cut off. Loading it fails,
    // WndLoading reports text 10100001, and its flag for loaded resources stays false, so the
    // login messages alone cannot start the game.
    const manifest = { items: [{ name: 'a_json', url: 'a.json' }], groups: { rc_base: ['a_json'] } };
    await start({}, { 'resource/game.json': () => manifest, 'resource/a.json': () => '{broken' });
    GameScript.arrive();
    await logIn('ada');
    await begin();
    serverAccepts();
    await launcher.run(30_000);
    expect([question(), game.calls]).toEqual(['ERROR 10100001', ['connect 1 as ada']]);
  });

  test('a link that stands is left alone when the ten seconds for connecting are over', async () => {
    await start();
    GameScript.arrive();
    await logIn('ada');
    await begin();
    WndLogin.Ins.OnEvt(E_QufuEvt.connect, true);
    // 11 seconds is past the limit of 10, so the timer does fire. It finds the state "connected"
    // and must not report a timeout. No "enter" follows either, since the login messages were not
    // sent.
    await launcher.run(11_000);
    expect(game.calls).toEqual(['connect 1 as ada']);
  });

  test('the game is entered when login messages and resources are both there', async () => {
    const manifest = { items: [{ name: 'a_json', url: 'a.json' }], groups: { rc_base: ['a_json'] } };
    await start({}, { 'resource/game.json': () => manifest });
    GameScript.arrive();
    await logIn('ada');
    await begin();
    serverAccepts();
    await launcher.run();
    // The login messages are there, but a.json has no answer yet, so the group is incomplete and
    // the game must wait.
    expect(game.calls.at(-1)).not.toBe('enter');
    // The late file completes the group. That triggers the check again, which now finds both
    // conditions met.
    launcher.answers['resource/a.json'] = () => ({});
    await launcher.run();
    expect(game.calls.at(-1)).toBe('enter');
  });
});

test('who has not agreed yet reads the agreement, 20 lines a label, and enters by agreeing', async () => {
  // 45 lines at 20 a label make labels of 20, 20 and 5 lines. The last one is not full and appears
  // only because the final line forces it out.
  const document = Array.from({ length: 45 }, (_, i) => `rule ${i}`).join('\n');
  await start({ cfgExt: { agreeHandleSelect: 1, agreeUrl: ['rules.txt'] } }, { 'rules.txt': () => document });
  GameScript.arrive();
  await logIn('ada');
  await begin();
  const { scroller, sc, btnAgree, btnDisAgree } = WndAgreenments.Ins.ui;
  // Scrolling is what requests the document; until then the window keeps its summary.
  scroller.emit(Events.CHANGE_START);
  await launcher.run();
  const labels = Array.from({ length: sc.numChildren }, (_, i) => (sc.getChildAt(i) as Label).text);
  // Joining the labels with line breaks must give back the whole document, so no line may be lost,
  // doubled or wrapped at the seams.
  expect([labels.length, labels.join('\n')]).toEqual([3, document]);
  await tap(btnDisAgree);
  expect(game.calls).toEqual([]);
  await begin();
  // Agreeing goes on to the game by itself, because "begin" opened the agreement. No further tap
  // on "begin" is needed.
  await tap(btnAgree);
  expect(game.calls).toEqual(['connect 1 as ada']);
});

test('who has signed up logs in with his password from then on, and with no other', async () => {
  const send = async (button: 'btnSignup' | 'btnSignin', password: string) => {
    const { ui } = WndRegister.Ins;
    // Signing up compares both fields, so they are filled alike; the same helper then serves for
    // signing in.
    ui.password1.text = ui.password2.text = password;
    await tap(ui[button]);
    // The window closes on success and stays open after a refusal, so false stands for success.
    return isOpen(WND_BASEID.WND_REGISTER);
  };
  await start();
  UIMgr.Ins.OpenWindow(WND_BASEID.WND_REGISTER);
  await launcher.run();
  // Phones add a blank after a suggested word.
  WndRegister.Ins.ui.acc.text = 'ada ';
  expect([await send('btnSignup', 'secret1'), ZXAccMgr.Ins.SDKUID]).toEqual([false, 'ada']);

  // Without an argument the player is logged out and has to log in anew. With false, as in other
  // tests, he keeps his account.
  gGameAdp.GetLogicAdp().ReOpenLoginWnd();
  UIMgr.Ins.OpenWindow(WND_BASEID.WND_REGISTER);
  await launcher.run();
  expect([await send('btnSignin', 'secret2'), question()]).toEqual([true, 'ERROR 10300015']);
  await answerYes();
  // The name login must be closed as well, since signing in through the form already settles who
  // plays.
  expect([await send('btnSignin', 'secret1'), isOpen(WND_BASEID.WND_NONE_LOGIN)]).toEqual([false, false]);
});

test('Enter logs in with a name alone, but does not send half of a longer form', async () => {
  const enter = async (input: TextInput, name: string) => {
    tapObject(input);
    // The keyboard that the tap has just opened is the newest entry.
    const [keyboard] = testHost.inputs.slice(-1);
    // No edit is reported: a phone still composes the word.
    keyboard.field.text = name;
    keyboard.onEnter();
    await launcher.run();
    return [question(), ZXAccMgr.Ins.SDKUID, keyboard.closed];
  };
  rememberedAccount.set('eve');
  await start();
  UIMgr.Ins.OpenWindow(WND_BASEID.WND_REGISTER);
  await launcher.run();
  // Only the name is filled in here. Enter must then neither log in nor complain, and the keyboard
  // stays open for the remaining fields.
  expect(await enter(WndRegister.Ins.ui.acc, 'eve')).toEqual(['', '', false]);
  UIMgr.Ins.CloseWindow(WND_BASEID.WND_REGISTER);
  expect(await enter(WndNoneLogin.Ins.ui.idtext, 'ada')).toEqual(['', 'ada', true]);
});

test('a sign-up is sent once, and its late answer logs nobody in whose window was closed', async () => {
  const path = '/lunarok/kd/sdk/xaccount/create_account.php';
  await start();
  const service = launcher.answers[path];
  // Holds the answer back, so that the second tap below falls into the time when the first request
  // is still open.
  launcher.answers[path] = undefined;
  UIMgr.Ins.OpenWindow(WND_BASEID.WND_REGISTER);
  await launcher.run();
  const { ui } = WndRegister.Ins;
  ui.acc.text = 'eve';
  ui.password1.text = ui.password2.text = 'secret1';
  for (const _ of [1, 2]) await tap(ui.btnSignup);
  expect(testHost.requests.filter(({ url }) => url.includes(path))).toHaveLength(1);
  UIMgr.Ins.CloseWindow(WND_BASEID.WND_REGISTER);
  await logIn('ada');
  launcher.answers[path] = service;
  await launcher.run();
  // The answer for "eve" arrives after her window was closed and "ada" has logged in. It must not
  // replace the account.
  expect(ZXAccMgr.Ins.SDKUID).toBe('ada');
});

describe('back to the login', () => {
  // Expects the game's script to be there and the name login to be open.
  async function enter(name: string): Promise<void> {
    await logIn(name);
    await begin();
    serverAccepts();
    await launcher.run();
  }

  test('somebody else finds nothing of the first account', async () => {
    await start();
    GameScript.arrive();
    await logIn('ada');
    ZXAccMgr.Ins.SetSelSvr(ZXServerIpMgr.Ins.Get_s_serverip(1));
    await begin();
    UIMgr.Ins.OpenWindow(WND_BASEID.WND_SEL_SVR);
    await launcher.run();
    expect([...WndSelSvr.Ins.GetHistorySers()]).toEqual([1]);

    gGameAdp.GetLogicAdp().ReOpenLoginWnd();
    await launcher.run();
    expect([isOpen(WND_BASEID.WND_NONE_LOGIN), WndLogin.Ins.ui.serG.visible]).toEqual([true, false]);
    // The account gets its server before he logs in, so that the service can name it in its first
    // answer.
    launcher.accounts.enter('bob').history.push(2);
    await enter('bob');
    // The first entry is ada's connection and is skipped. She never entered, because her login
    // messages were not sent.
    expect(game.calls.slice(1)).toEqual(['connect 2 as bob', 'enter']);
    // The skin of the server window must be gone, since it was filled for the first account.
    expect(UIMgr.Ins.QuerySkin(WND_BASEID.WND_SEL_SVR)).toBeUndefined();
    expect([...WndSelSvr.Ins.GetHistorySers()]).toEqual([]);
  });

  test('somebody else goes to his own server, which the list of the first account lacks', async () => {
    await start();
    GameScript.arrive();
    await enter('ada');
    gGameAdp.GetLogicAdp().ReOpenLoginWnd();
    await launcher.run();
    launcher.accounts.enter('bob').history.push(2);
    await enter('bob');
    expect(game.calls).toEqual(['connect 1 as ada', 'enter', 'connect 2 as bob', 'enter']);
  });

  test("the first account's servers, which come late, do not choose for the second one", async () => {
    await start();
    GameScript.arrive();
    launcher.accounts.enter('bob').history.push(2);
    const list = launcher.answers['/get_welcome'];
    // Keeps the server lists of both accounts open, so that the test can decide which one arrives
    // first.
    launcher.answers['/get_welcome'] = undefined;
    await logIn('ada');
    gGameAdp.GetLogicAdp().ReOpenLoginWnd();
    await launcher.run();
    await logIn('bob');
    // Bob's request carries gsid=2 from his history. What remains without it belongs to ada.
    const late = testHost.requests.filter(({ url }) => url.includes('/get_welcome') && !url.includes('gsid=2'));
    for (const request of late) request.answer(JSON.stringify(list?.(new URLSearchParams(), {} as never)));
    // Ada's list has arrived while bob is logged in. It must neither show a server nor select one.
    expect([WndLogin.Ins.ui.svrG.visible, ZXAccMgr.Ins.GetSelSvr()]).toEqual([false, undefined]);
    launcher.answers['/get_welcome'] = list;
    await launcher.run();
    expect(ZXAccMgr.Ins.SELSVRID).toBe(2);
  });

  test('a start that is withdrawn connects nobody, and the next one does', async () => {
    await start();
    const manifest = launcher.answers['resource/game.json'];
    // Without the manifest the resources cannot be loaded, so the loading view stays open long
    // enough to be left.
    launcher.answers['resource/game.json'] = undefined;
    GameScript.arrive();
    await logIn('ada');
    await begin();
    expect(WndLogin.Ins.IsInLoading()).toBe(true);
    gGameAdp.GetLogicAdp().ReOpenLoginWnd(false);
    launcher.answers['resource/game.json'] = manifest;
    // Runs past the ten-second limit. Going back has cleared the timer, so no "timeout" may
    // appear, and the late manifest must not lead into the game.
    await launcher.run(11_000);
    expect([WndLogin.Ins.IsInLoading(), game.calls]).toEqual([false, ['connect 1 as ada']]);
    await begin();
    serverAccepts();
    await launcher.run(1000);
    expect(game.calls).toEqual(['connect 1 as ada', 'connect 1 as ada', 'enter']);
  });

  test('notices that come late do not open over the game', async () => {
    await start();
    GameScript.arrive();
    const notices = launcher.answers['/get_notify'];
    // The request made by the tap below stays open until the player is in the game. Its end still
    // sends the notice event, which must not open the window then.
    launcher.answers['/get_notify'] = undefined;
    await logIn('ada');
    await tap(WndLogin.Ins.ui.btnNotice);
    await enter('ada');
    launcher.answers['/get_notify'] = notices;
    await launcher.run();
    expect([game.calls.at(-1), isOpen(WND_BASEID.WND_PUB_NOTICE)]).toEqual(['enter', false]);
  });

  test("the window's skin may be gone when the player is to enter again at once", async () => {
    await start();
    GameScript.arrive();
    await enter('ada');
    await launcher.run(31_000);
    // The second argument asks to enter again at once. A new connection must follow without a
    // login or a tap, even though the window has to be built first.
    gGameAdp.GetLogicAdp().ReOpenLoginWnd(true, true);
    await launcher.run();
    expect(game.calls.at(-1)).toBe('connect 1 as ada');
  });
});

describe('a server that does not let the player in', () => {
  beforeEach(async () => {
    await start();
    GameScript.arrive();
  });

  test('no connection within ten seconds', async () => {
    await logIn('ada');
    await begin();
    // 9.5 seconds lie below the limit of 10; the further second makes 10.5 and crosses it.
    await launcher.run(9_500);
    expect(game.calls).not.toContain('timeout');
    await launcher.run(1000);
    expect(game.calls).toContain('timeout');
  });

  test('in maintenance: the reason, the notices, and the white list of this account', async () => {
    // The calls add up over both rounds. The first account is on the white list and connects,
    // which makes 1. The second is not, so the number must stay 1; a white list kept from the
    // first account would make it 2.
    for (const [name, entered] of [
      ['tester', 1],
      ['ada', 1],
    ] as const) {
      launcher.accounts.enter(name).history.push(3);
      await logIn(name);
      await begin();
      expect(question()).toContain('Frostgorge is being worked on');
      await answerYes();
      UIMgr.Ins.CloseWindow(WND_BASEID.WND_PUB_NOTICE);
      // The first "begin" gave only the reason and the notices. This one shows whether the account
      // may enter in spite of the maintenance.
      await begin();
      expect(game.calls).toHaveLength(entered);
      gGameAdp.GetLogicAdp().ReOpenLoginWnd();
      await launcher.run();
    }
  });

  test('busy: a list of other servers that comes late does not call back a player who has got in', async () => {
    const list = launcher.answers['/get_svrinfo'];
    // Keeps the list of other servers away, so that agreeing to change has to wait for it.
    launcher.answers['/get_svrinfo'] = undefined;
    await logIn('ada');
    await begin();
    WndLogin.Ins.OnEvt(E_QufuEvt.connect, false, 3);
    await launcher.run();
    await answerYes();
    // The player tries the same server again instead of waiting. The state changes from failed to
    // connecting, and by this the late list is recognised as no longer wanted.
    await tap(WndLogin.Ins.ui.btnRefresh);
    const server = ZXAccMgr.Ins.GetSelSvr();
    launcher.answers['/get_svrinfo'] = list;
    await launcher.run();
    expect([WndLogin.Ins.IsInLoading(), ZXAccMgr.Ins.GetSelSvr() === server]).toEqual([true, true]);
  });

  test('busy: a new player is led on to another one, who knows the game is told', async () => {
    // The offer is made of two texts: 8 is the code 3 for busy plus 5, and 34 is the question that
    // is appended.
    ZXComStrPre.Ins.Init('guistr', {
      guistr: [
        [8, '{0} {1} is busy.'],
        [34, ' Another?'],
      ],
    });
    await logIn('ada');
    await begin();
    WndLogin.Ins.OnEvt(E_QufuEvt.connect, false, 3);
    await start();
    expect(question()).toBe('S1 Dawnfield is busy. Another?');
    await answerYes();
    expect([WndLogin.Ins.IsInLoading(), ZXAccMgr.Ins.GetSelSvr()?.sk_s]).toEqual([false, 0]);
    await begin();
    WndLogin.Ins.OnEvt(E_QufuEvt.connect, false, 3);
    await launcher.run();
    // 78 is the code 3 plus 75, the message that states the reason without offering another
    // server.
    expect(question()).toBe('ERROR 78');
  });
});

describe('an account service that answers badly', () => {
  const path = '/lunarok/kd/sdk/login_req.php';

  // An empty message in the last column means that the answer could not be read: the player sees
  // no question, and the failure appears only in the log.
  test.each([
    ['a refusal', () => ({ code: 7 }), 'ERROR 10300015'],
    ['no account', () => ({ code: 1 }), '账服resp参数为空'],
    ['a page', () => '<html>token=secret</html>', ''],
    ['half a document', () => '{"code":1,"resp":{"token":"secret', ''],
  ])('%s', async (_what, answer, message) => {
    await start();
    launcher.answers[path] = answer;
    await logIn('ada');
    expect([question(), ZXAccMgr.Ins.UID]).toEqual([message, '']);
    if (!message) expect(launcher.log.join()).toContain('OnAccoutPhpRet crash');
    // The broken answers contain a token. The log may tell that reading failed, but must not quote
    // the answer.
    expect(launcher.log.join()).not.toContain('secret');
  });

  test('nothing at all', async () => {
    await start();
    launcher.answers[path] = undefined;
    await logIn('ada');
    // Ends the open request with status 0 and no body, as when the service cannot be reached.
    testHost.requests.find((request) => request.url.includes(path))?.answer('', 0);
    await launcher.run();
    expect(question()).toBe('ERROR 200');
  });
});

test('no token is logged, and a name cannot add fields to the request', async () => {
  await start();
  GameScript.arrive();
  // Unencoded, this name would end at "&" and the rest would become a field of its own, sdk with
  // the value 9.
  await logIn('a&sdk=9');
  const account = launcher.accounts.find(1001);
  // The service must have received the name whole, as one value.
  expect(account?.name).toBe('a&sdk=9');
  expect(launcher.log.join()).not.toContain(ZXAccMgr.Ins.TOKEN);
});

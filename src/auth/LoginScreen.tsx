/*
 * Lets the user in through WeChat or through an account form, two views that stay mounted on one
 * stage and swap places. The typed texts, the agreement and the mode live in the screen, so they
 * outlast a swap, and the views hand edits and presses back up. Attempts run through useSignIn,
 * which gets `leave` for the fading exit and hands out busy, error and ticket for drawing. A
 * ticket puts the sign-up screen for a WeChat user in place of everything, and the session from
 * there enters without a fade.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { Keyboard, ScrollView, Text, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { AuthResult } from '../../contract/people';
import { useRead } from '../core/net/useRead';
import { useT } from '../i18n/i18n';
import { onInviteLink } from '../platform/launch';
import { GlideView, useGlide } from '../ui/kit/glide';
import { useSecureScreen } from '../ui/kit/useSecureScreen';
import { DUR, EASE, SWAP } from '../ui/theme/motion';
import { useTheme } from '../ui/theme/ThemeProvider';
import { themedStyles } from '../ui/theme/tokens';
import { AccountForm, isPhone, MIN_PASSWORD, NO_TEXTS } from './AccountForm';
import { Agreement } from './Agreement';
import { ErrorLine } from './ErrorLine';
import { seeInvitation } from './invitation';
import { LoginHero } from './LoginHero';
import { SwapPart } from './SwapPart';
import { fetchLegalVersions, login, registerByPhone } from './service';
import { keepSession, useSignIn } from './useSignIn';
import { WechatChoice } from './WechatChoice';
import { WxCompleteScreen } from './WxCompleteScreen';

/**
 * One motion for both glides in `leave`, so the shift and the fade run for the same time.
 */
const LEAVE = { duration: DUR.push, easing: EASE };

interface Props {
  /** The session is kept; from now on the screen fades, and what comes next can be drawn behind it. */
  onLeaving?: () => void;
  /** The session is kept, and the screen has gone. */
  onLoggedIn: () => void;
}

/** Signs the user in, one way or another. */
export function LoginScreen({ onLeaving, onLoggedIn }: Props) {
  const t = useT();
  const { palette } = useTheme();
  const { top, bottom } = useSafeAreaInsets();
  const opacity = useGlide('opacity', 1);
  const offset = useGlide('translateY', 0);
  // Set once in `leave` and not taken back: it blocks touches and `submit` while the screen fades.
  const [leaving, setLeaving] = useState(false);
  const signIn = useSignIn(leave);
  const { busy } = signIn;
  const versions = useRead(fetchLegalVersions);
  const [agreed, setAgreed] = useState(false);
  // Held here and not in the form, because the invite also goes to WxCompleteScreen and may arrive
  // while the WeChat view is in front.
  const [texts, setTexts] = useState(NO_TEXTS);
  const [registering, setRegistering] = useState(false);
  const [mode, setMode] = useState<'wechat' | 'account'>('wechat');
  // True from a change of mode until SWAP.duration has passed; meanwhile neither layer takes
  // touches and `switchMode` ignores further calls.
  const [swapping, setSwapping] = useState(false);

  useSecureScreen(true);

  useEffect(() => {
    // A keyboard that is hidden, by Android's back button for example, can leave its field
    // focused. Dismissing takes the focus away as well, so the next tap on the field brings the
    // keyboard up again.
    const watching = Keyboard.addListener('keyboardDidHide', Keyboard.dismiss);
    return () => watching.remove();
  }, []);

  useEffect(() => {
    // Replaces the invite alone; the updater form keeps what has been typed into the other fields
    // by the time a link arrives.
    const fillIn = (invite: string) => setTexts((before) => ({ ...before, invite }));
    void seeInvitation().then((invite) => invite && fillIn(invite));
    // What onInviteLink returns is the cleanup, so links stop reaching the state once the screen
    // is gone.
    return onInviteLink(fillIn);
  }, []);

  useEffect(() => {
    if (!swapping) return;
    const timer = setTimeout(() => setSwapping(false), SWAP.duration);
    return () => clearTimeout(timer);
  }, [swapping]);

  // Changes the view, unless a swap is still running or the view is already there.
  function switchMode(next: typeof mode) {
    if (swapping || next === mode) return;
    // An error or notice of the last attempt would otherwise stay under a view it has nothing to
    // do with.
    signIn.clearOutcome();
    Keyboard.dismiss();
    // Back at WeChat the form returns to plain login for its next showing. The other way, a WeChat
    // attempt still under way is given up, so that the account form isn't held by `busy`.
    if (next === 'wechat') setRegistering(false);
    else if (busy) signIn.abandonWechat();
    // React batches both updates into one render. If the mode came first on its own, Layer would
    // hide the outgoing view at once instead of letting it fade.
    setMode(next);
    setSwapping(true);
  }

  // Spaces around the account don't count, so an account of two spaces is empty and can't be
  // submitted. The password is taken as typed. Login asks just for both texts, registering for a
  // phone number and MIN_PASSWORD characters.
  const account = texts.account.trim();
  const filled = registering
    ? isPhone(account) && texts.password.length >= MIN_PASSWORD
    : Boolean(account && texts.password);
  const canSubmit = filled && agreed && !busy;

  // Checks again, so the rules hold whichever control of the form calls it, and no second attempt
  // starts during the fade.
  function submit() {
    if (!canSubmit || leaving) return;
    // Taken from the render that was submitted: edits made while the request runs don't change
    // what is sent.
    const { password, nickname, invite } = texts;
    void signIn.withAccount(() =>
      registering
        ? registerByPhone(account, password, nickname.trim(), invite.trim())
        : login(account, password),
    );
  }

  // Touches are blocked first, then the owner may draw what comes next, then the screen moves up
  // by 16 and fades. onLoggedIn hangs on the fade alone, so the two moves don't report twice.
  function leave() {
    setLeaving(true);
    onLeaving?.();
    offset.move(-16, LEAVE);
    opacity.move(0, LEAVE, onLoggedIn);
  }

  // Waits for the session to be kept before reporting it, since whoever hears onLoggedIn may rely
  // on it. There is no fade here, and onLeaving isn't called.
  async function enterAtOnce(session: AuthResult) {
    await keepSession(session);
    onLoggedIn();
  }

  // Must stay below the hooks, which have to run in the same order on each render. As the state
  // remains, going back finds the texts, the mode and the agreement as they were.
  if (signIn.ticket) {
    return (
      <WxCompleteScreen
        ticket={signIn.ticket}
        invite={texts.invite}
        onDone={enterAtOnce}
        onBack={signIn.clearOutcome}
      />
    );
  }
  return (
    <GlideView glide={offset} style={[styles.whole, leaving && styles.untouchable]}>
      <GlideView glide={opacity} style={[styles.fill, { backgroundColor: palette.bg }]}>
        <ScrollView
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={[styles.screen, { paddingTop: top + 48, paddingBottom: bottom }]}
        >
          <LoginHero />
          <View style={styles.stage}>
            <Layer current={mode === 'wechat'} swapping={swapping} over>
              <SwapPart shown={mode === 'wechat'} shift={-SWAP.shift}>
                <WechatChoice
                  agreed={agreed}
                  busy={busy}
                  swapping={swapping}
                  onWechat={signIn.withWechat}
                  onAccount={() => switchMode('account')}
                />
              </SwapPart>
            </Layer>
            <Layer current={mode === 'account'} swapping={swapping}>
              <AccountForm
                shown={mode === 'account'}
                texts={texts}
                onEdit={(change) => setTexts((before) => ({ ...before, ...change }))}
                registering={registering}
                onRegistering={(on) => {
                  // A failed login says nothing about registering, and the reverse, so the old
                  // outcome goes with the change.
                  signIn.clearOutcome();
                  setRegistering(on);
                }}
                busy={busy}
                canSubmit={canSubmit}
                onSubmit={submit}
                onSwitchMethod={() => switchMode('wechat')}
              />
            </Layer>
          </View>
          <ErrorLine error={signIn.error} />
          {signIn.deadEnd && <Text style={styles.notice}>{t('login.unregisteredNotice')}</Text>}
          <Agreement agreed={agreed} onChange={setAgreed} disabled={busy} versions={versions} />
          {!agreed && <Text style={styles.hint}>{t('login.agreeHint')}</Text>}
          <Text style={styles.foot}>{t('login.footSafe')}</Text>
        </ScrollView>
      </GlideView>
    </GlideView>
  );
}

interface LayerProps {
  current: boolean;
  swapping: boolean;
  /** Lies over the other layer, which gives the stage its height. */
  over?: boolean;
  children: ReactNode;
}

/** One of the two views of the stage; only the current one can be reached. */
function Layer({ current, swapping, over, children }: LayerProps) {
  // During a swap both layers are visible and neither can be touched. At rest the current one is
  // visible and touchable, the other hidden. Hiding waits for the end of the swap, or the outgoing
  // view would vanish before its motion; screen readers follow `current` at once.
  return (
    <View
      aria-hidden={!current}
      style={[
        over && styles.over,
        (swapping || !current) && styles.untouchable,
        !swapping && !current && styles.hidden,
      ]}
    >
      {children}
    </View>
  );
}

/**
 * `screen` grows to the window's height, which lets the automatic margin of `foot` push the last
 * line to the bottom; longer content simply scrolls.
 */
const styles = themedStyles((t) => ({
  whole: { position: 'absolute', inset: 0 },
  fill: { flex: 1 },
  untouchable: { pointerEvents: 'none' },
  // Keeps the browser's Tab key out as well.
  hidden: { visibility: 'hidden' } as ViewStyle,
  screen: { flexGrow: 1, paddingHorizontal: t.space.xl, gap: t.space.sm },
  stage: { minHeight: 112, marginTop: t.space.lg },
  over: { position: 'absolute', inset: 0, justifyContent: 'center' },
  notice: { fontSize: t.font.base, textAlign: 'center', color: t.textSub },
  hint: { fontSize: t.font.sm, textAlign: 'center', color: t.textSub },
  foot: {
    marginTop: 'auto',
    paddingVertical: t.space.lg,
    fontSize: t.font.xs,
    textAlign: 'center',
    color: t.textSub,
  },
}));

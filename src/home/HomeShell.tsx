/*
 * Builds the home after the login: HomeShell creates one shell, starts its work and hands it down
 * by context, and the parts below read it with useShell and useShellState. Frame stacks the layers
 * and chooses between talk and page area by mode and page. Moments and SkyTint are split off, so
 * that what they follow redraws them alone.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { notePage } from '../core/telemetry/counting';
import { notePresencePage } from '../core/telemetry/presence';
import { useScreenBack } from '../ui/kit/backLayers';
import { WHOLE_WINDOW } from '../ui/kit/wholeWindow';
import { WindowTop } from '../ui/kit/windowTop';
import { useTheme } from '../ui/theme/ThemeProvider';
import { AchievementMoment } from './celebration/AchievementMoment';
import { Drawer } from './frame/Drawer';
import { GreetingHeader } from './frame/GreetingHeader';
import { HomeToast } from './frame/HomeToast';
import { IncomingCall } from './frame/IncomingCall';
import { MethodPicker } from './frame/MethodPicker';
import { ModeBar } from './frame/ModeBar';
import { OfflineNote } from './frame/OfflineNote';
import { PageArea } from './frame/PageArea';
import { PushBanner } from './frame/PushBanner';
import { TabBar } from './frame/TabBar';
import { TypingDock } from './frame/TypingDock';
import { useHour } from './frame/useHour';
import { startIntake } from './launch/intake';
import { skyOverlay } from './lines/skyOverlay';
import { BriefingCard } from './notices/BriefingCard';
import { HomeNews } from './notices/HomeNews';
import { NoticePaper } from './notices/NoticePaper';
import { SheetHost } from './sheets/SheetHost';
import { createShell } from './shell/createShell';
import { backSteps } from './shell/navigation';
import { ShellContext, useShell, useShellState } from './shell/ShellContext';
import { fetchScriptsAhead } from './shell/scriptsAhead';
import { InvitePrompt } from './talk/InvitePrompt';
import { TalkPage } from './talk/TalkPage';
import { endWelcome } from './welcome/firstVisit';
import { PemmoWelcome } from './welcome/PemmoWelcome';

/** Everything after the login. Each login and each unlock draws it anew, with a new shell. */
export default function HomeShell({ onUnauthorized }: { onUnauthorized: () => void }) {
  // The function form makes createShell run at mounting and not at each render. The setter is
  // dropped, so the shell and its end stay the same for as long as this component is mounted; a
  // later onUnauthorized isn't taken over.
  const [[shell, end]] = useState(() => createShell(onUnauthorized));
  // Starting waits for the effect, so that a render has no side effects, and the returned end
  // takes the shell down at unmounting.
  useEffect(() => {
    shell.loops.start();
    startIntake(shell);
    fetchScriptsAhead(shell);
    return end;
  }, [shell, end]);

  return (
    <ShellContext value={shell}>
      <WindowTop value={<HomeToast />}>
        <Frame />
      </WindowTop>
    </ShellContext>
  );
}

/** All layers of the home, from back to front. */
function Frame() {
  const { navigation, store } = useShell();
  const { top, bottom } = useSafeAreaInsets();
  const { palette } = useTheme();
  const page = useShellState((state) => state.page);
  const simple = useShellState((state) => state.mode === 'simple');
  // backSteps is a selector on the shell's state, so what is registered for going back follows
  // each change of it, while handleBack does the going.
  useScreenBack(useShellState(backSteps), navigation.handleBack);
  // Counts the first page at mounting and then each change of page, not other redraws. Neither
  // promise is awaited, so counting can't hold up the page.
  useEffect(() => {
    void notePage(page);
    void notePresencePage(page);
  }, [page]);

  // Three cases: simple mode on the home page gives TalkPage with ModeBar, simple mode on another
  // page gives PageArea with ModeBar, and the other mode gives PageArea with TabBar on each page.
  const talks = simple && page === 'home';
  // An open result takes the news, the briefing and the invitation out of the way; TalkPage itself
  // stays mounted.
  const answering = useShellState((state) => state.resultOpen);
  return (
    <View
      onLayout={({ nativeEvent }) => store.setState({ frameHeight: nativeEvent.layout.height })}
      style={[
        styles.frame,
        { paddingTop: top, paddingBottom: bottom, backgroundColor: palette.bg },
      ]}
    >
      <SkyTint />
      <PushBanner />
      <GreetingHeader />
      {talks && !answering && <HomeNews />}
      <OfflineNote />
      {talks && !answering && <BriefingCard />}
      {talks && !answering && <InvitePrompt />}
      <View style={styles.body}>{talks ? <TalkPage /> : <PageArea />}</View>
      {simple ? <ModeBar /> : <TabBar />}
      <Drawer />
      <TypingDock />
      <MethodPicker />
      <HomeToast />
      <NoticePaper />
      <SheetHost />
      <IncomingCall />
      <Moments />
    </View>
  );
}

/** What shows over everything, once. */
function Moments() {
  const shell = useShell();
  // Null means that there is nothing to celebrate; it is compared as such because an amount of 0
  // would count as false. Closing sets it back to null, which unmounts the card, so the next one
  // plays its entrance again.
  const celebrated = useShellState((state) => state.celebrated);
  const welcoming = useShellState((state) => state.welcoming);
  return (
    <>
      {celebrated !== null && (
        <AchievementMoment
          amount={celebrated}
          onClose={() => shell.store.setState({ celebrated: null })}
        />
      )}
      <PemmoWelcome visible={welcoming} onClose={() => endWelcome(shell)} />
    </>
  );
}

/** The light of the hour. */
function SkyTint() {
  const { overlay } = skyOverlay(useHour());
  // The tint covers other things without catching their touches, as its style turns pointer events
  // off.
  return <View style={[WHOLE_WINDOW, styles.sky, { backgroundColor: overlay }]} />;
}

const styles = StyleSheet.create({
  frame: { flex: 1, overflow: 'hidden' },
  sky: { pointerEvents: 'none' },
  body: { flex: 1 },
});

import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { useT } from '../../i18n/i18n';
import { EaseTo } from '../../ui/kit/EaseTo';
import { FADE, fadedEdges } from '../../ui/kit/fadedEdges';
import { Rise } from '../../ui/kit/Rise';
import { textScale } from '../../ui/theme/textSize';
import { themedStyles } from '../../ui/theme/tokens';
import { weighs } from '../../understand/danger/need';
import { ResultLayer, tallestAnswer } from '../result/ResultLayer';
import { useShell, useShellState } from '../shell/ShellContext';
import { AmbientStrip } from './AmbientStrip';
import { HintArea } from './HintArea';
import { MonthBalance } from './MonthBalance';
import { Orb } from './Orb';

const STAGE = 196;
/** The least room for what stands above the orb. */
const OVERVIEW = 96;
/** The room above an answer, which the small orb takes: from its centre down, and at least in all. */
const ORB_ABOVE = 58;
const LEAST_ABOVE = 112;

/** The home page of the simple mode: the orb, and under it hints or the answer to what was said. */
export function TalkPage() {
  const t = useT();
  const { layers, result, talk } = useShell();
  const window = useWindowDimensions();
  const [height, setHeight] = useState(0);
  const listening = useShellState((state) => state.listening);
  const resultOpen = useShellState((state) => state.resultOpen);
  const smiles = useShellState(({ shown }) => shown !== null && !weighs(shown.result.text));
  const docked = useShellState(
    ({ dockOpen, dockPull, pickerOpen }) => dockOpen || dockPull !== null || pickerOpen,
  );

  function swipe(direction: 'up' | 'right' | 'left') {
    if (direction === 'left') layers.openDock();
    else if (direction === 'right') layers.openPicker();
  }

  // Measured from the lower edge, which stays where it is when the greeting above makes room.
  const foot = Math.min(236, Math.max(176, window.height * 0.28));
  const orbAt = height - foot - STAGE / 2;
  const answerAt = Math.max(LEAST_ABOVE, height - tallestAnswer(window.height));
  return (
    <ScrollView
      bounces={false}
      showsVerticalScrollIndicator={false}
      style={!resultOpen && fadedEdges.foot}
      onContentSizeChange={(_, contentHeight) => setHeight(contentHeight)}
      // Low windows scroll, unless an answer shows, which scrolls by itself.
      contentContainerStyle={[
        styles.page,
        !resultOpen && { minHeight: OVERVIEW * textScale() + STAGE + foot },
      ]}
    >
      {resultOpen && (
        <Pressable
          accessibilityLabel={t('home.result.close')}
          tabIndex={-1}
          onPress={result.close}
          style={StyleSheet.absoluteFill}
        />
      )}
      <View style={styles.above}>
        <View style={styles.overview}>
          {!resultOpen && <MonthBalance />}
          {!resultOpen && <AmbientStrip />}
        </View>
      </View>
      <EaseTo
        look={{ translateY: resultOpen && height > 0 ? answerAt - ORB_ABOVE - orbAt : 0 }}
        duration={500}
      >
        <Orb
          state={listening ? 'attend' : smiles ? 'happy' : 'normal'}
          listening={listening}
          docked={docked}
          compact={resultOpen}
          onTalkStart={talk.startHold}
          onTalkEnd={talk.endHold}
          onTalkCancel={talk.cancelHold}
          onSwipe={swipe}
          onDragLeft={layers.dragDock}
          onDragLeftEnd={layers.endDockDrag}
        />
      </EaseTo>
      <View style={[styles.foot, { height: foot }]}>
        {!resultOpen && (
          <Rise style={styles.hints}>
            <HintArea />
            <Caption />
          </Rise>
        )}
      </View>
      {resultOpen && (
        <View style={[styles.answer, { height: height - answerAt }]}>
          <ResultLayer />
        </View>
      )}
    </ScrollView>
  );
}

/** What the app is for or, on the first day, where its other mode is. A tap on it lets the user type, as one on the orb. */
function Caption() {
  const t = useT();
  const { layers } = useShell();
  const firstTip = useShellState((state) => state.firstTip);
  if (firstTip) return <Text style={styles.caption}>{t('home.firstTip')}</Text>;
  return (
    <Pressable accessible={false} tabIndex={-1} hitSlop={8} onPress={layers.openDock}>
      <Text style={styles.caption}>{t('home.ambientCap')}</Text>
      <Text numberOfLines={2} style={[styles.caption, styles.words]}>
        {t('home.capWords')}
      </Text>
    </Pressable>
  );
}

const styles = themedStyles((t) => ({
  page: { flexGrow: 1, alignItems: 'center' },
  above: {
    flex: 1,
    alignSelf: 'stretch',
    justifyContent: 'flex-end',
    pointerEvents: 'box-none',
  },
  // No taller than what a notice leaves of it: it stays where it is when one comes.
  overview: {
    flexBasis: 140,
    flexShrink: 1,
    alignItems: 'center',
    justifyContent: 'space-evenly',
    paddingHorizontal: t.space.lg,
    pointerEvents: 'box-none',
  },
  foot: { alignSelf: 'stretch', pointerEvents: 'box-none' },
  hints: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingTop: 36,
    paddingBottom: FADE,
    paddingHorizontal: t.space.lg,
  },
  caption: { fontSize: t.font.xs, lineHeight: 18, textAlign: 'center', color: t.textSub },
  words: { color: t.primary },
  answer: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    pointerEvents: 'box-none',
  },
}));

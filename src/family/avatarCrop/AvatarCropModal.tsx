/*
 * Shows a picture in a square frame, lets fingers move and resize it there, and hands on the path
 * of a square picture made from what the frame shows. Touches go through the gesture hook, which
 * has draggedView work out the next view from the last grip, and the image takes that view as its
 * transform. Drawing takes time, so the path passes through a check that the same picture is still
 * open. What becomes of it then is up to the owner, who reports back through busy and error.
 */
import { useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import {
  type GestureResponderEvent,
  Image,
  PanResponder,
  StyleSheet,
  Text,
  useWindowDimensions,
  View,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useT } from '../../i18n/i18n';
import { squarePicture } from '../../platform/squarePicture';
import { FadingWindow } from '../../ui/kit/FadingWindow';
import { PressableScale } from '../../ui/kit/PressableScale';
import { useLastOpen } from '../../ui/kit/useLastOpen';
import { themedStyles } from '../../ui/theme/tokens';
import { draggedView, type Grip, START } from './cropView';

interface EditorProps {
  uri: string;
  /** The cropped picture is on its way. */
  busy: boolean;
  /** Why it didn't arrive. */
  error: string;
  onCancel: () => void;
  /** Receives the address of the square picture, a JPEG. */
  onDone: (path: string) => void;
}

interface AvatarCropModalProps extends Omit<EditorProps, 'uri'> {
  /** The picture to crop; null closes the editor. */
  uri: string | null;
}

/**
 * Width and height asked of the drawing, the same on every screen: a frame only 304 wide still
 * asks for 320.
 */
const PICTURE_SIDE = 320;

/** Lets the user choose the square part of a picture that stands for them. */
export function AvatarCropModal({ uri, ...rest }: AvatarCropModalProps) {
  const t = useT();
  const shown = useLastOpen(uri !== null, uri);
  const open = useRef<string | null>(null);
  // The cleanup runs when the address changes and when the modal goes away, so a drawing that ends
  // later finds null or another address here. The ref is needed because a running drawing keeps
  // the done of an older render, whose uri would be out of date.
  useLayoutEffect(() => {
    open.current = uri;
    return () => {
      open.current = null;
    };
  }, [uri]);

  /** What ends after the editor was left changes nothing. */
  function done(path: string) {
    // If the user cancels while picture A is being drawn, open.current is null by the time its
    // path arrives, and the path is dropped.
    if (open.current === shown) rest.onDone(path);
  }

  // The key gives each picture an Editor of its own, so that zoom, loaded state and problem of one
  // don't carry over to the next.
  return (
    <FadingWindow visible={uri !== null} label={t('ms.crop.title')} onBack={rest.onCancel}>
      {shown && <Editor key={shown} uri={shown} {...rest} onDone={done} />}
    </FadingWindow>
  );
}

function Editor({ uri, busy, error, onCancel, onDone }: EditorProps) {
  const t = useT();
  const { top, bottom } = useSafeAreaInsets();
  // Leaves 28 on either side of the centred frame: a window 360 wide gives 304, and from 376 on it
  // stays at 320.
  const side = Math.min(useWindowDimensions().width - 56, 320);
  const frame = useRef<View>(null);
  // Stays false for a picture that can't be read, which keeps the use button off.
  const [loaded, setLoaded] = useState(false);
  const [drawing, setDrawing] = useState(false);
  // Holds a translation key, whereas error comes as finished text. A problem found here is shown
  // in preference to it.
  const [problem, setProblem] = useState('');
  const { view, reset, handlers } = useCropGestures(side);
  // Holds back the use button only. Cancelling is possible while the picture still loads, but not
  // while it is drawn or on its way.
  const resting = !loaded || drawing || busy;

  async function take() {
    setDrawing(true);
    setProblem('');
    try {
      onDone(await squarePicture(frame, PICTURE_SIDE));
    } catch {
      setProblem('ms.crop.fail');
    }
    // Reached after success and failure alike, so the buttons come back and the user can try
    // again.
    setDrawing(false);
  }

  // The guide lies beside the view that is drawn, not inside it, so its lines stay out of the
  // picture. That view must not be collapsed, or there would be no native view behind the ref.
  return (
    <View style={[styles.editor, { paddingTop: top + 8, paddingBottom: bottom + 16 }]}>
      <View style={styles.head}>
        <PressableScale disabled={drawing || busy} onPress={onCancel} style={styles.action}>
          <Text style={styles.cancel}>{t('ms.crop.cancel')}</Text>
        </PressableScale>
        <Text accessibilityRole="header" style={styles.title}>
          {t('ms.crop.title')}
        </Text>
        <PressableScale
          disabled={resting}
          onPress={take}
          style={[styles.action, styles.last, resting && styles.off]}
        >
          <Text style={styles.use}>{t(drawing ? 'ms.crop.processing' : 'ms.crop.useThis')}</Text>
        </PressableScale>
      </View>
      <View style={styles.stage}>
        <View {...handlers} style={[styles.frame, { width: side, height: side }]}>
          <View ref={frame} collapsable={false} style={styles.fill}>
            <Image
              source={{ uri }}
              resizeMode="cover"
              onLoad={() => setLoaded(true)}
              onError={() => setProblem('ms.crop.unreadable')}
              style={[
                styles.fill,
                {
                  transform: [
                    { translateX: view.x },
                    { translateY: view.y },
                    { scale: view.scale },
                  ],
                },
              ]}
            />
          </View>
          <View style={styles.guide}>
            <View style={[styles.line, styles.upright]} />
            <View style={[styles.line, styles.level]} />
          </View>
        </View>
        <Text style={styles.tip}>{t('ms.crop.tip')}</Text>
        <Text accessibilityLiveRegion="polite" style={styles.problem}>
          {problem ? t(problem) : error}
        </Text>
        <PressableScale onPress={reset} style={styles.action}>
          <Text style={styles.cancel}>{t('ms.crop.reset')}</Text>
        </PressableScale>
      </View>
    </View>
  );
}

/** How the picture lies in a frame of that side, and what lets one finger move and two resize it. */
function useCropGestures(side: number) {
  const [view, setView] = useState(START);
  // A ref, since a new grip changes nothing on the screen and the next touch event must see it at
  // once, without waiting for a render.
  const grip = useRef<Grip>({ view: START, fingers: [] });

  // Sees the view and side of the latest render, although the handlers that call it are made only
  // once.
  const follow = useEffectEvent(({ nativeEvent: { touches } }: GestureResponderEvent) => {
    // Each move is measured from the grip and not from the move before, so nothing adds up.
    // Gripped at pageX 100 with x 0, a finger at 130 gives x 30 and at 140 gives x 40, as far as
    // the edge allows.
    if (touches.length === grip.current.fingers.length) {
      setView(draggedView(grip.current, touches, side));
    } else {
      // Two fingers never come down at the same moment, so each begins anew from here.
      grip.current = { view, fingers: places(touches) };
    }
  });
  const [handlers] = useState(
    () =>
      PanResponder.create({
        onStartShouldSetPanResponder: () => true,
        // Start and end are told for each finger, unlike grant and release, which come only with
        // the first and the last. That is how a second finger leads to a new grip.
        onPanResponderStart: (event) => follow(event),
        onPanResponderMove: (event) => follow(event),
        // The fingers still down are fewer than those of the grip, so it is taken anew. After the
        // last one it is empty, and the next touch starts from the view as it is then, even after
        // a reset.
        onPanResponderEnd: (event) => follow(event),
        // Keeps the gesture when another responder, such as a scrolling parent, asks for it
        // midway.
        onPanResponderTerminationRequest: () => false,
      }).panHandlers,
  );
  return { view, handlers, reset: () => setView(START) };
}

/** The places alone: the platform uses its touches again. */
const places = (touches: GestureResponderEvent['nativeEvent']['touches']) =>
  touches.map(({ pageX, pageY }) => ({ pageX, pageY }));

const WHITE = '#FFFFFF';

// The same by day and by night, as pictures are judged on a dark ground.
const styles = themedStyles((t) => ({
  editor: { flex: 1, backgroundColor: 'rgba(14,16,24,0.96)', userSelect: 'none' },
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    width: '100%',
    maxWidth: t.layout.maxWidth,
    alignSelf: 'center',
    paddingHorizontal: 8,
  },
  title: {
    flex: 1,
    textAlign: 'center',
    fontSize: t.font.lg,
    fontWeight: t.weight.semibold,
    color: WHITE,
  },
  action: { minWidth: 88, minHeight: 44, justifyContent: 'center', paddingHorizontal: 12 },
  last: { alignItems: 'flex-end' },
  off: { opacity: 0.5 },
  cancel: { fontSize: t.font.md, textAlign: 'center', color: 'rgba(255,255,255,0.72)' },
  use: { fontSize: t.font.md, fontWeight: t.weight.semibold, color: WHITE },
  stage: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 12 },
  frame: { borderRadius: 8, overflow: 'hidden', backgroundColor: '#000000', touchAction: 'none' },
  fill: { position: 'absolute', inset: 0, overflow: 'hidden' },
  guide: {
    position: 'absolute',
    inset: 0,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: 'rgba(255,255,255,0.6)',
    borderRadius: 8,
    pointerEvents: 'none',
  },
  line: { position: 'absolute', backgroundColor: 'rgba(255,255,255,0.35)' },
  upright: { top: 0, bottom: 0, left: '50%', width: StyleSheet.hairlineWidth },
  level: { left: 0, right: 0, top: '50%', height: StyleSheet.hairlineWidth },
  tip: { paddingHorizontal: t.space.xl, fontSize: t.font.base, color: 'rgba(255,255,255,0.72)' },
  problem: {
    minHeight: 19,
    paddingHorizontal: t.space.xl,
    fontSize: t.font.base,
    color: '#FF9C8F',
  },
}));

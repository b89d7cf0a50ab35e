import { Fragment, type ReactNode, useState } from 'react';
import { type StyleProp, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useT } from '../../i18n/i18n';
import { useKeyboardHeight } from '../../platform/keyboard';
import { EASE_OUT, EASE_PUSH, PUSH } from '../theme/motion';
import { PaperBackground } from '../theme/PaperBackground';
import { useTheme } from '../theme/ThemeProvider';
import { themedStyles } from '../theme/tokens';
import { useBackLayer } from './backLayers';
import { GlideView, useGlide } from './glide';
import { InnerLayer } from './InnerLayer';
import { LayerHeader } from './LayerHeader';
import { FootPlace } from './PaperFoot';
import { usePassage } from './passage';
import { useLastOpen } from './useLastOpen';
import { useOpenings } from './useOpenings';

interface PushPageProps {
  visible: boolean;
  /** The user asks to go back; the owner turns `visible` off, or doesn't. */
  onBack?: () => void;
  /** The page has left the screen: the time to drop what it showed. */
  onClosed?: () => void;
  /** Without a title the page has no header. */
  title?: string;
  subtitle?: string;
  right?: ReactNode;
  /**
   * Fills the page under the header and brings its own scroll area. Stays in view on the way out as it
   * was last drawn open.
   */
  children?: ReactNode;
  /** Keeps clear of the status bar; false where the parent does that. */
  insetTop?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A full page that slides in from the right over its parent. */
export function PushPage(props: PushPageProps) {
  const t = useT();
  const { visible, onBack, onClosed } = props;
  const { title, subtitle, right, children } = useLastOpen(visible, props);
  const openings = useOpenings(visible);
  const { dark, tokens } = useTheme();
  const { width } = useWindowDimensions();
  const { top, bottom } = useSafeAreaInsets();
  const [foot, setFoot] = useState<ReactNode>(null);
  const keyboard = useKeyboardHeight();
  const page = useGlide('translateX', visible ? 0 : width);
  const drawn = usePassage({
    visible,
    enter: { duration: PUSH.in, easing: EASE_PUSH },
    leave: { duration: PUSH.out, easing: EASE_OUT },
    parts: [{ glide: page, away: width, there: 0 }],
    onClosed,
  });
  useBackLayer(visible ? onBack : null);

  if (!drawn) return null;
  return (
    <InnerLayer open={visible} label={title} style={styles.layer}>
      <GlideView
        glide={page}
        style={[
          styles.page,
          {
            // At least what the grabber of a sheet takes, so that the title stays at its height.
            paddingTop: props.insetTop === false ? 0 : Math.max(top, tokens.space.md),
            paddingBottom: keyboard,
            backgroundColor: dark ? tokens.bg : tokens.paper.screenMid,
          },
          props.style,
        ]}
      >
        <PaperBackground lines />
        {title ? (
          <LayerHeader
            title={title}
            subtitle={subtitle}
            back={{ label: t('ms.kit.back'), onPress: onBack }}
            right={<View style={styles.right}>{right}</View>}
          />
        ) : null}
        <View style={styles.body}>
          <FootPlace value={setFoot}>
            <Fragment key={openings}>{children}</Fragment>
          </FootPlace>
        </View>
        {foot != null && (
          <View
            style={[
              styles.foot,
              { paddingBottom: Math.max(keyboard ? 0 : bottom, tokens.space.md) },
            ]}
          >
            {foot}
          </View>
        )}
      </GlideView>
    </InnerLayer>
  );
}

const styles = themedStyles((t) => ({
  layer: { zIndex: 5, overflow: 'hidden' },
  page: { flex: 1 },
  right: { minWidth: 28, alignItems: 'flex-end' },
  body: { flex: 1, width: '100%', maxWidth: t.layout.maxWidth, alignSelf: 'center' },
  foot: {
    width: '100%',
    maxWidth: t.layout.maxWidth,
    alignSelf: 'center',
    paddingHorizontal: t.space.lg,
    gap: t.space.md,
  },
}));

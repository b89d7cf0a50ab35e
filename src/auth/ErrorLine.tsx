import { useLayoutEffect, useState } from 'react';
import { Text, View } from 'react-native';
import { GlideView, useGlide } from '../ui/kit/glide';
import { EASE } from '../ui/theme/motion';
import { themedStyles } from '../ui/theme/tokens';

const FADE = { duration: 180, easing: EASE };

/** Says what went wrong; keeps its room while there is nothing to say. */
export function ErrorLine({ error = '' }: { error?: string }) {
  const opacity = useGlide('opacity', 0);
  // The last error stays for its way out.
  const [shown, setShown] = useState(error);
  if (error && error !== shown) setShown(error);

  useLayoutEffect(() => {
    if (error) opacity.move(1, FADE);
    else opacity.move(0, FADE, () => setShown(''));
  }, [error, opacity]);

  return (
    <View accessibilityLiveRegion="polite" style={styles.line}>
      <GlideView glide={opacity}>
        <Text style={styles.text}>{shown}</Text>
      </GlideView>
    </View>
  );
}

const styles = themedStyles((t) => ({
  line: { minHeight: 20, justifyContent: 'center' },
  text: { fontSize: t.font.base, lineHeight: 20, textAlign: 'center', color: t.expense },
}));

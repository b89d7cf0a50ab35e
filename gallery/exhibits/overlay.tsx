import { useState } from 'react';
import { Text, View } from 'react-native';
import { Button } from '../../src/ui/kit/Button';
import { Overlay } from '../../src/ui/kit/Overlay';
import { themedStyles } from '../../src/ui/theme/tokens';

const SIDES = ['page', 'bottom', 'right', 'menu'] as const;

/** Every way in which something can lie over the whole app. */
export default function OverlayExhibit() {
  const [open, setOpen] = useState<(typeof SIDES)[number] | null>(null);
  const close = () => setOpen(null);
  return SIDES.map((side) => (
    <View key={side}>
      <Button label={side} onPress={() => setOpen(side)} />
      <Overlay open={open === side} onClose={close} side={side} label={side}>
        <View style={styles.content}>
          <Text style={styles.line}>午饭 ¥30.00</Text>
          <Button label="好了" onPress={close} />
        </View>
      </Overlay>
    </View>
  ));
}

const styles = themedStyles((t) => ({
  content: { gap: t.space.md, padding: t.space.lg },
  line: { fontSize: t.font.md, color: t.text },
}));

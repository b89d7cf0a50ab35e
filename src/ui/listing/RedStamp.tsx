/*
 * Shows a short text in a tilted red frame that eases into place once, when it is mounted.
 */
import { useEffect, useState } from 'react';
import { Text } from 'react-native';
import { EaseTo } from '../kit/EaseTo';
import { themedStyles } from '../theme/tokens';

const LANDED = { rotate: -8 };
/**
 * Shares the tilt of `LANDED`, so only opacity and scale differ between the two looks.
 */
const ABOVE = { ...LANDED, opacity: 0, scale: 1.5 };

/** Comes down like a stamp on paper: something is reached. */
export function RedStamp({ text }: { text: string }) {
  const [look, setLook] = useState<object>(ABOVE);
  // The first render has to show `ABOVE`; the change after it gives EaseTo something to ease.
  useEffect(() => setLook(LANDED), []);
  return (
    <EaseTo look={look} duration={320} style={styles.frame}>
      <Text style={styles.text}>{text}</Text>
    </EaseTo>
  );
}

const styles = themedStyles((t) => ({
  frame: {
    paddingHorizontal: 6,
    paddingVertical: 1,
    borderWidth: 1.5,
    borderColor: t.expense,
    borderRadius: 8,
  },
  text: { fontSize: t.font.xs, lineHeight: 16, fontWeight: t.weight.semibold, color: t.expense },
}));

import type { ReactNode } from 'react';
import { Easing, StyleSheet } from 'react-native';
import { GlideView, useGlide } from './glide';
import { LayerWindow } from './LayerWindow';
import { usePassage } from './passage';

interface FadingWindowProps {
  visible: boolean;
  /** The spoken name. */
  label: string;
  onBack: () => void;
  onClosed?: () => void;
  children: ReactNode;
}

const FADE = { duration: 180, easing: Easing.out(Easing.quad) };

/** A window over the whole app that dims it, fades in and out, and shows a small thing at its foot or middle. */
export function FadingWindow({ visible, label, onBack, onClosed, children }: FadingWindowProps) {
  const content = useGlide('opacity', 0);
  const drawn = usePassage({
    visible,
    enter: FADE,
    leave: FADE,
    parts: [{ glide: content, away: 0, there: 1 }],
    onClosed,
  });
  if (!drawn) return null;
  return (
    <LayerWindow label={label} onBack={visible ? onBack : null}>
      <GlideView glide={content} style={[styles.dim, !visible && styles.leaving]}>
        {children}
      </GlideView>
    </LayerWindow>
  );
}

const styles = StyleSheet.create({
  dim: { flex: 1, backgroundColor: 'rgba(29,27,22,0.42)' },
  // A second tap on the way out is meant for this window, not for what lies under it.
  leaving: { pointerEvents: 'box-only' },
});

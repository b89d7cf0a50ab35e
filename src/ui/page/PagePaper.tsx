import type { ReactNode } from 'react';
import { ScrollView, Text } from 'react-native';
import { FADE, fadedEdges } from '../kit/fadedEdges';
import { Overlay } from '../kit/Overlay';
import { themedStyles } from '../theme/tokens';

interface PagePaperProps {
  open: boolean;
  /** The owner turns `open` off, or doesn't. */
  onClose: () => void;
  title: string;
  children: ReactNode;
}

/** What a page asks or offers at the foot of the screen; a sheet has papers of its own. */
export const PagePaper = ({ open, onClose, title, children }: PagePaperProps) => (
  <Overlay open={open} onClose={onClose} side="bottom" label={title}>
    <Text accessibilityRole="header" numberOfLines={2} style={styles.title}>
      {title}
    </Text>
    <ScrollView style={[styles.scroll, fadedEdges.foot]} contentContainerStyle={styles.content}>
      {children}
    </ScrollView>
  </Overlay>
);

const styles = themedStyles((t) => ({
  title: {
    padding: t.space.lg,
    paddingBottom: t.space.md,
    fontSize: t.font.lg,
    lineHeight: 24,
    fontWeight: t.weight.semibold,
    color: t.text,
  },
  // It ends in the margin of the panel.
  scroll: { flexGrow: 0, flexShrink: 1, marginBottom: -FADE },
  content: { gap: t.space.md, paddingHorizontal: t.space.lg, paddingBottom: FADE },
}));

import { StyleSheet } from 'react-native';
import { themedStyles } from '../../../ui/theme/tokens';

/** What the receipt and the form of an entry have in common. */
export const styles = themedStyles((t) => ({
  scroll: { flex: 1 },
  content: {
    width: '100%',
    maxWidth: t.layout.maxWidth,
    alignSelf: 'center',
    gap: t.space.lg,
    padding: t.space.lg,
  },
  card: {
    overflow: 'hidden',
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: t.line,
    borderRadius: t.radiusCard,
    backgroundColor: t.card,
  },
  receipt: { gap: t.space.md, padding: 20, paddingTop: t.space.sm, paddingLeft: 36 },
  // The line along the edge of an exercise book.
  margin: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    left: 22,
    width: 1,
    backgroundColor: t.primary,
    opacity: 0.28,
  },
  fact: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    gap: t.space.lg,
    paddingVertical: t.space.md,
  },
  divided: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: t.line },
  factLabel: { fontSize: t.font.md, lineHeight: 20, color: t.textSub },
  factValue: {
    flexShrink: 1,
    textAlign: 'right',
    fontSize: t.font.md,
    lineHeight: 20,
    color: t.text,
  },

  form: { gap: 20, padding: t.space.lg },
  links: { flexDirection: 'row', justifyContent: 'space-between' },
  // In view wherever the form is scrolled to.
  foot: {
    padding: t.space.lg,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: t.line,
    backgroundColor: t.card,
  },

  hint: { fontSize: t.font.sm, lineHeight: 18, color: t.textSub },
  waiting: { color: t.warning },
}));

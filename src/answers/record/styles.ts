import { StyleSheet } from 'react-native';
import { themedStyles } from '../../ui/theme/tokens';

/** What the views and receipts of the record card have in common. */
export const styles = themedStyles((t) => ({
  category: { fontSize: t.font.base, fontWeight: t.weight.semibold, color: t.text },
  notes: { gap: 6 },
  // Keeps its place until it is known.
  unknown: { opacity: 0 },
  links: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    columnGap: t.space.lg,
    rowGap: t.space.sm,
  },
  toggle: { flexDirection: 'row', alignItems: 'center', gap: 6, padding: 10, margin: -10 },
  unticked: { width: 14, height: 14, borderWidth: 1, borderRadius: 4, borderColor: t.textMuted },
  toggled: { color: t.primary },

  fields: { gap: t.space.lg },
  children: { paddingLeft: t.space.md, borderLeftWidth: 2, borderLeftColor: t.line },
  noHit: { gap: t.space.sm, padding: t.space.sm, alignItems: 'flex-start' },
  select: {
    flexGrow: 1,
    flexShrink: 1,
    flexBasis: 180,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: t.space.sm,
    minHeight: 44,
    paddingHorizontal: t.space.md,
    paddingVertical: t.space.sm,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: t.line,
    borderRadius: t.radius,
    backgroundColor: t.bg,
  },
  selectText: { flexShrink: 1, fontSize: t.font.md, lineHeight: 20, color: t.text },
  outcome: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: t.space.md },
  lines: { flexGrow: 1, flexShrink: 1, flexBasis: 160, gap: t.space.sm },
}));

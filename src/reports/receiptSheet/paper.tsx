import type { ReactNode, Ref } from 'react';
import { Text, View } from 'react-native';
import type { LedgerRecord } from '../../../contract/ledger';
import { t } from '../../i18n/i18n';
import { categoryText } from '../../ledger/categoryText';
import { cameIn } from '../../ledger/records';
import { remarkText } from '../../ledger/remarkText';
import { themedStyles, tokensLight } from '../../ui/theme/tokens';

/** The paper is white in the dark too: it is kept as a picture, shown to others and printed. */
export const ink = tokensLight;

interface PaperProps {
  /** Of exactly what the picture shows. */
  ref: Ref<View>;
  /** Stands under the name of the app. */
  title: string;
  children: ReactNode;
}

/** A slip torn off a roll. */
export const Paper = ({ ref, title, children }: PaperProps) => (
  // Android draws only what is a view of its own.
  <View ref={ref} collapsable={false} style={styles.paper}>
    <Rule />
    <Text style={styles.brand}>{t('sh2.receipt.brand')}</Text>
    <Text style={styles.quiet}>{title}</Text>
    {children}
    <Text style={styles.quiet}>{t('sh2.receipt.footOne')}</Text>
    <Rule />
  </View>
);

/** A dashed line from edge to edge. */
export const Rule = () => <View style={styles.rule} />;

export const sumColor = (record: LedgerRecord) => ({
  color: cameIn(record) ? ink.income : ink.expense,
});

/** What an entry is called in a list. */
export const nameOf = (record: LedgerRecord) =>
  categoryText(record.category_name) || remarkText(record) || t('sh2.common.uncategorized');

/** A day without its year. */
export const dayOf = (day: string) => day.slice(5);

const styles = themedStyles((t) => ({
  paper: {
    alignItems: 'center',
    gap: t.space.md,
    paddingHorizontal: 20,
    backgroundColor: ink.card,
  },
  rule: {
    alignSelf: 'stretch',
    // A dashed line is drawn only for a border on all sides; the box is as flat as the line.
    height: 2,
    marginHorizontal: -20,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: ink.textMuted,
  },
  brand: {
    fontSize: t.font.lg,
    lineHeight: 24,
    letterSpacing: 2,
    fontWeight: t.weight.semibold,
    color: ink.text,
  },
  quiet: { fontSize: t.font.sm, lineHeight: 18, textAlign: 'center', color: ink.textSub },
}));

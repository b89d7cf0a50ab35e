/*
 * Shows the batch actions inline: a bar with the count, then any error, then the panel for
 * categories or for the void question. It keeps no state of its own; useBatch derives what to show
 * from the screen's store, and the handlers write back to it. Asking for one panel clears the flag
 * of the other, so the two take turns.
 */
import { Text, View } from 'react-native';
import { useT } from '../../../i18n/i18n';
import { Button } from '../../../ui/kit/Button';
import { themedStyles } from '../../../ui/theme/tokens';
import { TextAction } from '../TextAction';
import { CategoryChoice, VoidQuestion } from './BatchPanels';
import { useBatch } from './useBatch';

/** What can be done with the picked entries, in the list of the sheet. */
export function BatchBar() {
  const t = useT();
  const batch = useBatch();
  // Done isn't tied to locked: with no entry picked, or during a write, the other two actions are
  // disabled but this one still responds. If an expense and an income are picked, choosingFrom is
  // null, so the reason shows as the error and no category panel appears. The category panel
  // brings its own button to back out because CategoryChoice has none, whereas VoidQuestion has a
  // cancel built in.
  return (
    <>
      {batch.picking && (
        <View style={[styles.box, styles.bar]}>
          <Text style={styles.count}>{batch.countText}</Text>
          <View style={styles.actions}>
            <TextAction
              label={t('rec.batchEditCat')}
              spoken={t('rec.batchEditCatA11y')}
              disabled={batch.locked}
              onPress={batch.chooseCategory}
            />
            <TextAction
              label={t('rec.void')}
              spoken={t('rec.batchVoidA11y')}
              tone="danger"
              disabled={batch.locked}
              onPress={batch.askToVoid}
            />
            <TextAction
              label={t('rec.done')}
              spoken={t('rec.batchExitA11y')}
              tone="quiet"
              onPress={batch.exit}
            />
          </View>
        </View>
      )}
      {batch.error && <Text style={styles.error}>{batch.error}</Text>}
      {batch.choosingFrom && (
        <View style={[styles.box, styles.panel]}>
          <Text style={styles.title}>{t('rec.batchPickCat')}</Text>
          <CategoryChoice records={batch.records} type={batch.choosingFrom} />
          <Button
            variant="secondary"
            block
            label={t('rec.batchKeep')}
            onPress={batch.keepCategory}
          />
        </View>
      )}
      {batch.voiding && (
        <View style={[styles.box, styles.panel]}>
          <VoidQuestion records={batch.records} />
        </View>
      )}
    </>
  );
}

/**
 * The bar may wrap, which lets the actions drop below the count on a narrow screen.
 */
const styles = themedStyles((t) => ({
  box: { marginTop: t.space.sm, borderRadius: 12, backgroundColor: t.card },
  bar: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingLeft: t.space.md,
  },
  count: { fontSize: t.font.base, fontWeight: t.weight.semibold, color: t.primary },
  actions: { flexDirection: 'row' },
  panel: { gap: t.space.md, padding: t.space.md },
  title: { fontSize: t.font.md, fontWeight: t.weight.semibold, color: t.text },
  error: { paddingTop: t.space.sm, fontSize: t.font.base, lineHeight: 18, color: t.expense },
}));

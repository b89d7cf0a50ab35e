/*
 * Shows the batch actions in a dock fixed to the foot of the page, and opens the category choice
 * and the void question as overlays from the bottom. What is visible comes from useBatch, which
 * reads the screen's store, so the dock and its overlays hold no state themselves. The panels
 * inside the overlays do the actual writing.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useT } from '../../../i18n/i18n';
import { Button } from '../../../ui/kit/Button';
import { Overlay } from '../../../ui/kit/Overlay';
import { Rise } from '../../../ui/kit/Rise';
import { shadowOf2, themedStyles } from '../../../ui/theme/tokens';
import { CategoryChoice, VoidQuestion } from './BatchPanels';
import { useBatch } from './useBatch';

/** What can be done with the picked entries, at the foot of the page. */
export function BatchDock() {
  const t = useT();
  // The handlers only change the store; the new flags come back through this hook and open or
  // close the overlays.
  const batch = useBatch();
  // The overlays stand outside the picking block, so they stay mounted and are told to close
  // through open. Closing one clears only its own flag and leaves the picks, so another action can
  // follow. Picking an expense and an income and then asking for categories leaves the overlay
  // closed, and the dock shows the reason. The error is repeated in the category overlay, which
  // opens over the dock. CategoryChoice is rendered only with a type, since choosingFrom is null
  // while that overlay is closed.
  return (
    <>
      {batch.picking && (
        <Rise style={styles.dock}>
          <Text style={styles.count}>{batch.countText}</Text>
          {batch.error && <Text style={styles.error}>{batch.error}</Text>}
          <View style={styles.actions}>
            <Button
              variant="secondary"
              label={t('rec.batchEditCat')}
              accessibilityLabel={t('rec.batchEditCatA11y')}
              disabled={batch.locked}
              onPress={batch.chooseCategory}
              style={styles.action}
            />
            <Button
              variant="danger"
              label={t('rec.void')}
              accessibilityLabel={t('rec.batchVoidA11y')}
              disabled={batch.locked}
              onPress={batch.askToVoid}
              style={styles.action}
            />
            <Button
              label={t('rec.done')}
              accessibilityLabel={t('rec.batchExitA11y')}
              onPress={batch.exit}
              style={styles.action}
            />
          </View>
        </Rise>
      )}
      <Overlay
        open={batch.choosingFrom !== null}
        onClose={batch.keepCategory}
        side="bottom"
        label={t('rec.batchPickCat')}
      >
        <Text accessibilityRole="header" style={styles.title}>
          {t('rec.batchPickCat')}
        </Text>
        <View style={styles.choice}>
          {batch.error && <Text style={styles.error}>{batch.error}</Text>}
          {batch.choosingFrom && (
            <CategoryChoice records={batch.records} type={batch.choosingFrom} />
          )}
        </View>
        <View style={styles.foot}>
          <Button
            variant="secondary"
            size="lg"
            block
            label={t('rec.batchKeep')}
            onPress={batch.keepCategory}
          />
        </View>
      </Overlay>
      <Overlay
        open={batch.voiding}
        onClose={batch.keepEntries}
        side="bottom"
        label={t('rec.batchVoidA11y')}
      >
        <View style={styles.question}>
          <VoidQuestion records={batch.records} />
        </View>
      </Overlay>
    </>
  );
}

/**
 * The dock is positioned absolutely, so it lies over the list and takes no room in the layout.
 * Left and right stretch it up to maxWidth, and the automatic side margins centre it on wider
 * screens. Its buttons grow to fill the row, including a row they have wrapped onto.
 */
const styles = themedStyles((t) => ({
  dock: {
    position: 'absolute',
    bottom: 0,
    left: t.space.lg,
    right: t.space.lg,
    maxWidth: t.layout.maxWidth,
    marginHorizontal: 'auto',
    gap: t.space.sm,
    padding: t.space.md,
    // The tab bar's large button reaches up here.
    paddingBottom: 20,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: t.line,
    borderRadius: t.radiusCard,
    backgroundColor: t.card,
    ...shadowOf2('pill'),
  },
  count: { fontSize: t.font.base, fontWeight: t.weight.semibold, color: t.primary },
  error: { fontSize: t.font.base, lineHeight: 18, color: t.expense },
  actions: { flexDirection: 'row', flexWrap: 'wrap', gap: t.space.sm },
  action: { flexGrow: 1, paddingHorizontal: t.space.sm },
  title: {
    padding: t.space.lg,
    paddingBottom: t.space.sm,
    fontSize: t.font.lg,
    fontWeight: t.weight.semibold,
    color: t.text,
  },
  choice: { gap: t.space.md, paddingHorizontal: t.space.lg, paddingBottom: t.space.md },
  foot: { paddingHorizontal: t.space.lg, paddingTop: t.space.sm },
  question: { gap: t.space.sm, padding: t.space.lg, paddingBottom: 0 },
}));

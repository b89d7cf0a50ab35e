/*
 * Shows the changelog by day, with one card open at a time and a count of what the user hasn't
 * seen. The content is mounted only while the sheet is visible, so each opening reads the seen
 * version again and starts with the running version's card open. The count stays until the user
 * presses the button; opening the sheet stores nothing.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { BUNDLE_VERSION } from '../../core/net/client';
import { useRead } from '../../core/net/useRead';
import { fill, useT } from '../../i18n/i18n';
import { Button } from '../../ui/kit/Button';
import { Sheet } from '../../ui/kit/Sheet';
import { EmptyBox } from '../../ui/listing/EmptyBox';
import { GroupHead } from '../../ui/listing/Group';
import { textStyles } from '../../ui/listing/textStyles';
import { themedStyles } from '../../ui/theme/tokens';
import { CHANGELOG, countUnseen, daysOf } from './changelog';
import { EntryCard } from './EntryCard';
import { loadLastSeenVersion, markSeenVersion } from './seenVersion';

interface WhatsNewSheetProps {
  visible: boolean;
  onClose: () => void;
  /**
   * Without it the feedback button is still shown, but disabled.
   */
  onOpenFeedback?: () => void;
}

/** What each version of the app brought. */
export const WhatsNewSheet = (props: WhatsNewSheetProps) => props.visible && <News {...props} />;

/**
 * Grouped once when the module loads, as the list is constant.
 */
const DAYS = daysOf(CHANGELOG);
/**
 * Undefined when no entry bears the bundle's version; the sheet then shows the mismatch text and
 * opens no card. It is the very object from the list, so the cards can be compared with it by ===.
 */
const RUNNING = CHANGELOG.find(({ version }) => version === BUNDLE_VERSION);

function News({ onClose, onOpenFeedback }: WhatsNewSheetProps) {
  const t = useT();
  const seen = useRead(loadLastSeenVersion);
  // The version of the open card. Pressing another card replaces it, pressing the same one sets
  // undefined and closes it.
  const [open, setOpen] = useState(RUNNING?.version);
  // Undefined means not read yet and counts as 0, so the banner doesn't flash up before the stored
  // version is known. Null means that none is stored and counts every entry. With '20261224-v4'
  // seen and '20261224-v6' running, the entry is at index 2, so 2 are unseen.
  const unseen = seen.data === undefined ? 0 : countUnseen(CHANGELOG, seen.data, BUNDLE_VERSION);

  function markSeen() {
    // Not awaited: the banner needn't wait for the store.
    void markSeenVersion(BUNDLE_VERSION);
    // Makes the seen version equal the running one, so the count falls to 0 and the banner goes at
    // once.
    seen.change(() => BUNDLE_VERSION);
  }

  return (
    <Sheet visible title={t('ms.whatsnew.title')} onBack onClose={onClose}>
      {CHANGELOG.length === 0 ? (
        <EmptyBox text={t('ms.whatsnew.empty')} hint={t('ms.whatsnew.emptyHint')} />
      ) : RUNNING ? (
        <Text style={textStyles.text}>
          {fill(t('ms.whatsnew.nowLine'), { date: RUNNING.date, version: BUNDLE_VERSION })}
        </Text>
      ) : (
        <Text style={textStyles.text}>
          {`${fill(t('ms.whatsnew.mismatchLine'), { version: BUNDLE_VERSION })}\n`}
          {t('ms.whatsnew.mismatchHint')}
        </Text>
      )}
      {unseen > 0 && (
        <View style={styles.unseen}>
          <Text style={styles.count}>{fill(t('ms.whatsnew.unseen'), { n: unseen })}</Text>
          <Button
            variant="ghost"
            size="sm"
            flush="right"
            label={t('ms.whatsnew.markSeen')}
            onPress={markSeen}
          />
        </View>
      )}
      {DAYS.map(({ date, entries }) => (
        <View key={date} style={styles.day}>
          <GroupHead title={date} />
          {entries.map((entry) => (
            <EntryCard
              key={entry.version}
              entry={entry}
              running={entry === RUNNING}
              expanded={entry.version === open}
              onPress={() => setOpen(entry.version === open ? undefined : entry.version)}
            />
          ))}
        </View>
      ))}
      <Text style={textStyles.foot}>{t('ms.whatsnew.footShort')}</Text>
      <Button
        block
        variant="secondary"
        label={t('ms.whatsnew.feedbackBtn')}
        disabled={!onOpenFeedback}
        onPress={onOpenFeedback}
      />
      <Text style={textStyles.foot}>{t('ms.whatsnew.feedbackHint')}</Text>
    </Sheet>
  );
}

const styles = themedStyles((t) => ({
  unseen: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: t.space.md,
    paddingHorizontal: t.space.md,
    paddingVertical: t.space.xs,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: t.line,
    borderRadius: 12,
    backgroundColor: t.primarySoft,
  },
  count: { flex: 1, fontSize: t.font.base, lineHeight: 19, color: t.text },
  day: { gap: t.space.sm },
}));

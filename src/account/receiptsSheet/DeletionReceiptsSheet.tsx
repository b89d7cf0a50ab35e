/*
 * Lists the deletion receipts stored on this phone and, after a tap, shows one of them in the same
 * sheet. The receipt number in shown is the only switch between the two: null means the list, a
 * number mounts Receipt, which asks the server for the details. The list itself comes from local
 * storage, so only the details depend on the connection, and the offline banner stands above both
 * views.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { dateTimeStr } from '../../core/dates';
import { useOnline } from '../../core/net/connection';
import { useRead } from '../../core/net/useRead';
import { useT } from '../../i18n/i18n';
import { Icon } from '../../ui/kit/Icon';
import { Pocket } from '../../ui/kit/Pocket';
import { RowFrame } from '../../ui/kit/RowFrame';
import { Sheet } from '../../ui/kit/Sheet';
import { Tag } from '../../ui/kit/Tag';
import { Banner } from '../../ui/listing/Banner';
import { EmptyBox } from '../../ui/listing/EmptyBox';
import { SkeletonRows } from '../../ui/listing/SkeletonRows';
import { textStyles } from '../../ui/listing/textStyles';
import { themedStyles, tokens } from '../../ui/theme/tokens';
import { type LocalReceipt, listReceipts } from '../deletion/receipts';
import { Receipt } from './Receipt';

interface DeletionReceiptsSheetProps {
  visible: boolean;
  onClose: () => void;
}

/** The receipts that this phone keeps of what was deleted for good, each of which can be looked up. */
export const DeletionReceiptsSheet = (props: DeletionReceiptsSheetProps) =>
  props.visible && <Receipts {...props} />;

/**
 * Mounted only while the sheet is visible, so each opening reads the stored receipts again and
 * starts at the list.
 */
function Receipts({ onClose }: DeletionReceiptsSheetProps) {
  const t = useT();
  const online = useOnline();
  // Undefined means still reading and draws the skeleton; an empty array means there are none and
  // draws the empty box. Testing only for a length would mix up the two.
  const { data: receipts } = useRead(listReceipts);
  /** The number of the one that is looked up. */
  const [shown, setShown] = useState<string | null>(null);
  // The title follows the view, and the subtitle belongs to the list alone. Going back unmounts
  // Receipt, so the next number that is tapped starts with a new one and can't show the previous
  // answer.
  return (
    <Sheet
      visible
      title={t(shown ? 'ms.drec.detailTitle' : 'ms.drec.title')}
      subtitle={shown ? undefined : t('ms.drec.subtitle')}
      onClose={onClose}
    >
      {!online && <Banner tone="warn" text={t('ms.drec.offline')} />}
      {shown ? (
        <Receipt number={shown} onBack={() => setShown(null)} />
      ) : (
        <>
          <Text style={textStyles.text}>{t('ms.drec.intro')}</Text>
          {receipts === undefined ? (
            <SkeletonRows count={2} />
          ) : receipts.length === 0 ? (
            <EmptyBox text={t('ms.drec.empty')} hint={t('ms.drec.emptySub')} />
          ) : (
            <Pocket stitch={false}>
              {receipts.map((receipt) => (
                <Row
                  key={receipt.receipt_id}
                  receipt={receipt}
                  last={receipt === receipts.at(-1)}
                  onPress={() => setShown(receipt.receipt_id)}
                />
              ))}
            </Pocket>
          )}
        </>
      )}
      <Text style={textStyles.foot}>{t('ms.drec.foot')}</Text>
    </Sheet>
  );
}

/**
 * The row gets last from its parent, which compares by identity with the final element of the
 * list.
 */
interface RowProps {
  receipt: LocalReceipt;
  last: boolean;
  onPress: () => void;
}

/**
 * receipt_id is called number from here on, as it is what people see and what the row is labelled
 * with.
 */
function Row({ receipt: { receipt_id: number, at, scope }, last, onPress }: RowProps) {
  const t = useT();
  // Two cases only: a scope other than account gets the quiet tag and the note text.
  const ofAccount = scope === 'account';
  // The time drops its year by cutting the five characters of YYYY-, so 2026-07-03 09:05 reads
  // 07-03 09:05. The number is held to one line here; the detail view shows it in full.
  return (
    <RowFrame label={number} last={last} onPress={onPress}>
      <View style={styles.texts}>
        <View style={styles.head}>
          <Tag
            tone={ofAccount ? 'hot' : 'quiet'}
            text={t(ofAccount ? 'ms.drec.scopeAccount' : 'ms.drec.scopeNote')}
          />
          <Text style={styles.time}>{dateTimeStr(new Date(at)).slice('YYYY-'.length)}</Text>
        </View>
        <Text numberOfLines={1} style={styles.number}>
          {number}
        </Text>
      </View>
      <Icon name="chevronRight" size={16} color={tokens.textMuted} />
    </RowFrame>
  );
}

/**
 * texts takes the free width, which keeps the chevron at the right edge and lets a long number be
 * cut off.
 */
const styles = themedStyles((t) => ({
  texts: { flex: 1, gap: t.space.xs },
  head: { flexDirection: 'row', alignItems: 'center', gap: t.space.sm },
  time: { fontSize: t.font.sm, lineHeight: 17, color: t.textSub },
  number: { fontFamily: t.font.mono, fontSize: t.font.base, lineHeight: 19, color: t.text },
}));

/*
 * Lists the noted words in groups that can be folded, deletes a word after asking, and switches
 * the noting on or off. The outer component stays mounted and keeps only the folding; Words exists
 * while the sheet is visible, so its question and leaving row start anew with each opening. Both
 * changes run through the same writes object, which also carries the busy state, the tip and the
 * error. In each of them the server is called first, and list.change then adapts the data from
 * which groups, counts and subtitle are derived.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import type { ProfileTag } from '../../../contract/memory';
import { type SheetHost, useSheetRead } from '../../core/net/useSheetRead';
import { useSheetWrites } from '../../core/net/useSheetWrites';
import { pause } from '../../core/pause';
import { fill, useT } from '../../i18n/i18n';
import { Pocket } from '../../ui/kit/Pocket';
import { Rise } from '../../ui/kit/Rise';
import { Sheet } from '../../ui/kit/Sheet';
import { AskPaper } from '../../ui/listing/AskPaper';
import { EmptyBox } from '../../ui/listing/EmptyBox';
import { LEAVE_MS } from '../../ui/listing/LeavingRow';
import { Listing } from '../../ui/listing/Listing';
import { textStyles } from '../../ui/listing/textStyles';
import { themedStyles } from '../../ui/theme/tokens';
import { OptinCard } from '../OptinCard';
import { FoldHead } from './FoldHead';
import { ProfileRow } from './ProfileRow';
import { deleteProfileTag, listProfileTags, setProfileOptin } from './service';
import { wordGroupsOf } from './wordGroups';

interface PemmoProfileSheetProps extends SheetHost {
  visible: boolean;
  onClose: () => void;
}

/** The words that the assistant has noted of the user, which nobody else sees. */
export function PemmoProfileSheet(props: PemmoProfileSheetProps) {
  /** The kinds whose words are folded away; they stay so until the app is closed. */
  const [folded, setFolded] = useState<readonly string[]>([]);
  return props.visible && <Words {...props} folded={folded} onFolded={setFolded} />;
}

interface WordsProps extends PemmoProfileSheetProps {
  folded: readonly string[];
  /**
   * Receives the complete new list of folded kinds, not just the one that was pressed.
   */
  onFolded: (folded: readonly string[]) => void;
}

function Words({ folded, onFolded, ...props }: WordsProps) {
  const t = useT();
  const list = useSheetRead(listProfileTags, props);
  const writes = useSheetWrites(props, t('ms.pprof.offlineLocked'));
  // The word that the question is about; null means that no question is open. While one is open,
  // the listing is given no error, since the question has writes and can show it itself.
  const [asked, setAsked] = useState<ProfileTag | null>(null);
  // The id of the row that is on its way out. It matches no row once the word has been removed
  // from the data.
  const [leaving, setLeaving] = useState<number | null>(null);
  // Grouped from an empty list until the data has arrived, so groups can be used without a check.
  const groups = wordGroupsOf(list.data?.tags ?? []);

  // The switch follows the server: if setProfileOptin fails, list.change is not reached and the
  // old state remains. The data keeps optin as 1 or 0, not as a boolean.
  const flip = (on: boolean) =>
    writes.save(
      async () => {
        await setProfileOptin(on);
        list.change((data) => ({ ...data, optin: on ? 1 : 0 }));
      },
      t(on ? 'ms.pprof.onMsg' : 'ms.pprof.offMsg'),
    );

  // The order matters. A failed deletion throws before anything else happens, so the question
  // stays open and the word stays listed. After a success the question closes, the row is marked
  // as leaving, and the pause gives it LEAVE_MS to go before the data loses it; removed at once,
  // it would vanish without that.
  const remove = ({ id }: ProfileTag) =>
    void writes.save(async () => {
      await deleteProfileTag(id);
      setAsked(null);
      setLeaving(id);
      await pause(LEAVE_MS);
      // Works on the data handed in after the pause, not on a list remembered from before it.
      list.change((data) => ({ ...data, tags: data.tags.filter((tag) => tag.id !== id) }));
    }, t('ms.pprof.deleted'));

  // Builds a new array instead of changing the old one, so that React notices the difference. With
  // ['life'] folded, pressing 'life' gives [] and pressing 'travel' gives ['life', 'travel'].
  const fold = (kind: string) =>
    onFolded(folded.includes(kind) ? folded.filter((other) => other !== kind) : [...folded, kind]);

  // The error has to go along with the question. Otherwise the message of a failed deletion would
  // turn up in the listing as soon as asked is null.
  function cancel() {
    writes.setError('');
    setAsked(null);
  }

  // A folded group keeps its head and count while its rows are not rendered at all. The subtitle
  // counts folded words too: two words of two kinds remain 2 and 2 with one group folded. When the
  // last word of a kind is deleted, its group goes as well, since groups are made from the
  // remaining tags.
  return (
    <Sheet
      visible
      title={t('ms.pprof.title')}
      subtitle={
        list.data && fill(t('ms.pprof.sub'), { n: list.data.tags.length, k: groups.length })
      }
      onClose={props.onClose}
      overlay={
        <AskPaper
          question={
            asked && {
              title: t('ms.pprof.deleteTitle'),
              about: asked.tag,
              body: t('ms.pprof.deleteBody'),
              cancel: t('ms.pprof.cancel'),
              save: t('ms.pprof.deleteConfirm'),
              saving: t('ms.pprof.deleting'),
              // Bound to the word of this render, so the one deleted is the one named in the
              // question.
              onSave: () => remove(asked),
            }
          }
          writes={writes}
          onCancel={cancel}
        />
      }
    >
      <Listing
        list={list}
        tip={writes.tip}
        error={asked ? '' : writes.error}
        offline={t('ms.pprof.offline')}
      >
        {({ tags, optin }) => (
          <>
            <OptinCard
              label={t('ms.pprof.toggleLabel')}
              hint={t('ms.pprof.toggleHint')}
              on={Boolean(optin)}
              locked={t('ms.pprof.offlineLocked')}
              writes={writes}
              onFlip={() => flip(!optin)}
            />
            {tags.length === 0 ? (
              <EmptyBox text={t('ms.pprof.empty')} hint={t('ms.pprof.emptyHint')} />
            ) : (
              <Text style={textStyles.text}>{t('ms.pprof.trans')}</Text>
            )}
            {groups.map(({ kind, label, tags: words }, index) => (
              <Rise key={kind} index={index + 1} style={styles.group}>
                <FoldHead
                  title={t(label)}
                  aside={fill(t('ms.pprof.count'), { n: words.length })}
                  open={!folded.includes(kind)}
                  onPress={() => fold(kind)}
                />
                {!folded.includes(kind) && (
                  <Pocket stitch={false}>
                    {words.map((tag, place) => (
                      <ProfileRow
                        key={tag.id}
                        tag={tag}
                        last={place === words.length - 1}
                        leaving={tag.id === leaving}
                        disabled={writes.busy}
                        onDelete={() => writes.begin(() => setAsked(tag))}
                      />
                    ))}
                  </Pocket>
                )}
              </Rise>
            ))}
            <View>
              <Text style={textStyles.foot}>{t('ms.pprof.rule')}</Text>
              <Text style={textStyles.foot}>{t('ms.pprof.foot')}</Text>
            </View>
          </>
        )}
      </Listing>
    </Sheet>
  );
}

const styles = themedStyles((t) => ({ group: { gap: t.space.sm } }));

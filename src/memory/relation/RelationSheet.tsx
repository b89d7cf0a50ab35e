/*
 * Reads the relation overview, shows it in three cards and opens an editor over them for one part
 * of the profile at a time. `Between` holds everything together: the read, the writes that cards
 * and editors share, and the name of the open editor. An editor hands back only its own fields;
 * `save` merges them into the newest profile, sends the whole, updates the overview on screen and
 * closes the editor.
 */
import { useState } from 'react';
import { Text } from 'react-native';
import type { RelationProfile } from '../../../contract/memory';
import { feedback } from '../../core/feedback';
import { type SheetHost, useSheetRead } from '../../core/net/useSheetRead';
import { useSheetWrites } from '../../core/net/useSheetWrites';
import { useT } from '../../i18n/i18n';
import { BottomPaper } from '../../ui/kit/BottomPaper';
import { Sheet } from '../../ui/kit/Sheet';
import { Listing } from '../../ui/listing/Listing';
import { textStyles } from '../../ui/listing/textStyles';
import { Agreed } from './Agreed';
import type { EditorName } from './EditorProps';
import { LinesEditor } from './LinesEditor';
import { NamesEditor } from './NamesEditor';
import { ReadOuts } from './ReadOuts';
import { StyleCard } from './StyleCard';
import { StyleEditor } from './StyleEditor';
import { fetchNewestProfile, fetchRelationOverview, saveRelationProfile } from './service';

interface RelationSheetProps extends SheetHost {
  visible: boolean;
  onClose: () => void;
}

/** What stands between the user and the assistant: names, lines not to cross, and how she talks. */
export const RelationSheet = (props: RelationSheetProps) => props.visible && <Between {...props} />;

const TITLES: Record<EditorName, string> = {
  names: 'ms.rel.namesTitle',
  bottoms: 'ms.rel.bottomTitle',
  taboos: 'ms.rel.tabooPaperTitle',
  style: 'ms.rel.styleLabel',
};

/**
 * Mounted only while the sheet is visible, so its state is dropped on closing and no editor is
 * open the next time.
 */
function Between(props: RelationSheetProps) {
  const t = useT();
  const overview = useSheetRead(fetchRelationOverview, props);
  const writes = useSheetWrites(props, t('ms.rel.offlineLocked'));
  // Null means that no editor is open. The name also picks the title of the paper and the message
  // after a save.
  const [editor, setEditor] = useState<EditorName | null>(null);
  // Undefined until there is data; the editors are drawn only once it is set.
  const profile = overview.data?.profile;
  // Goes through `writes.begin`, which is given the opening as a callback instead of having it
  // happen directly.
  const open = (name: EditorName) => writes.begin(() => setEditor(name));

  // Resets the error as well, so a failed save isn't still reported in the next editor.
  function close() {
    writes.setError('');
    setEditor(null);
  }

  /** Saves some of the profile with the rest as it is: the server replaces the whole. */
  const save = (changes: Partial<RelationProfile>) =>
    void writes.save(
      async () => {
        if (!profile) return;
        // The user may have changed something else of it on another phone.
        const newest = await fetchNewestProfile().catch(() => profile);
        // The changes come last and win. If the newest profile has a line in `taboos` and the user
        // changed `bottoms`, both are kept. The merge goes one level deep: a changed list replaces
        // the old one whole, so lines added to that same list elsewhere are lost.
        const next = { ...newest, ...changes };
        // If this rejects, nothing below runs: the overview keeps the old profile, and the editor
        // stays open with what was typed.
        await saveRelationProfile(next);
        // The next save goes out from here, even if what is read now doesn't arrive.
        overview.change((data) => ({ ...data, profile: next }));
        feedback('success');
        close();
      },
      t(editor === 'names' ? 'ms.rel.namesSaved' : 'ms.rel.saved'),
      t('ms.rel.saveFailed'),
    );

  // Given to all the editors alike; each adds only the part of the profile that it starts from.
  const shared = { writes, onCancel: close, onSave: save };
  // Closing the paper is ignored while a write is busy. `LinesEditor` is keyed by the editor's
  // name, because it takes its lines on mounting only: without the key, a direct switch between
  // the two lists would keep the rows of the first.
  return (
    <Sheet
      visible
      title={t('ms.rel.title')}
      subtitle={t('ms.rel.sub')}
      onClose={props.onClose}
      overlay={
        <BottomPaper
          visible={editor !== null}
          title={editor ? t(TITLES[editor]) : undefined}
          onClose={() => !writes.busy && close()}
        >
          {profile && editor === 'names' && <NamesEditor profile={profile} {...shared} />}
          {profile && (editor === 'bottoms' || editor === 'taboos') && (
            <LinesEditor key={editor} name={editor} lines={profile[editor]} {...shared} />
          )}
          {profile && editor === 'style' && <StyleEditor style={profile.style} {...shared} />}
        </BottomPaper>
      }
    >
      <Listing
        list={overview}
        tip={writes.tip}
        offline={t('ms.rel.offline')}
        failed={t('ms.rel.loadFailed')}
      >
        {(data) => (
          <>
            <Agreed profile={data.profile} disabled={writes.busy} onEdit={open} />
            <ReadOuts {...data} />
            <StyleCard
              style={data.profile.style}
              disabled={writes.busy}
              onEdit={() => open('style')}
            />
            <Text style={textStyles.foot}>{t('ms.rel.foot')}</Text>
          </>
        )}
      </Listing>
    </Sheet>
  );
}

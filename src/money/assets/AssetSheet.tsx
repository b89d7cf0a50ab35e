/*
 * Shows the list of things in groups and lets the user add one or take one away. One `paper` state
 * decides what lies over the list: the form, the choice for one thing or the question before
 * deleting. All changes go through a single `writes`, whose busy state disables the rows and the
 * add button and keeps the paper from being closed. Adding is done by `AddForm`; taking away is
 * done here, because the row has to leave the list visibly.
 */
import { useState } from 'react';
import { Text } from 'react-native';
import type { Asset } from '../../../contract/money';
import { type SheetHost, useSheetRead } from '../../core/net/useSheetRead';
import { useSheetWrites } from '../../core/net/useSheetWrites';
import { pause } from '../../core/pause';
import { fill, quoted, useT } from '../../i18n/i18n';
import { BottomPaper } from '../../ui/kit/BottomPaper';
import { Sheet } from '../../ui/kit/Sheet';
import { AddButton } from '../../ui/listing/AddButton';
import { EmptyBox } from '../../ui/listing/EmptyBox';
import { Group } from '../../ui/listing/Group';
import { LEAVE_MS } from '../../ui/listing/LeavingRow';
import { Listing } from '../../ui/listing/Listing';
import { textStyles } from '../../ui/listing/textStyles';
import { AddForm } from './AddForm';
import { AssetRow } from './AssetRow';
import { countLine, groupsOf } from './assetFacts';
import { deleteAsset, fetchAssets } from './service';
import { TakeAway } from './TakeAway';

interface AssetSheetProps extends SheetHost {
  visible: boolean;
  onClose: () => void;
}

/** The shelf of what the household keeps and uses up. It books nothing. */
export const AssetSheet = (props: AssetSheetProps) => props.visible && <Shelf {...props} />;

/** What lies over the shelf: the form for a new thing, or what can be done with one. */
type Paper = 'form' | { asset: Asset; asking: boolean };

/**
 * Mounted only while the sheet is visible, so each opening starts without a paper or a leaving row
 * and reads the list anew.
 */
function Shelf(props: AssetSheetProps) {
  const t = useT();
  const list = useSheetRead(fetchAssets, props);
  const writes = useSheetWrites(props, t('sh2.asset.offlineLocked'));
  // Null means that nothing lies over the list. For a thing the whole asset is held, so title and
  // question don't depend on finding it in the list again.
  const [paper, setPaper] = useState<Paper | null>(null);
  // The id of the row that is playing its leaving; it matches no row once that one is out of the
  // list.
  const [leaving, setLeaving] = useState<number | null>(null);
  const close = () => setPaper(null);

  // The steps run in order within one save, so the sheet counts as busy until the row is gone.
  const takeAway = ({ id }: Asset) =>
    writes.save(async () => {
      // If this fails, nothing below runs: the question stays open and the row stays in the list.
      await deleteAsset(id);
      close();
      setLeaving(id);
      // The row must remain in the list while it leaves; filtering at once would make it vanish
      // without the movement.
      await pause(LEAVE_MS);
      // Works on the list as it is after the pause and removes by id, so other entries are left as
      // they are.
      list.change((assets) => assets.filter((asset) => asset.id !== id));
    }, t('sh2.asset.deleted'));

  // The form has a fixed title, a chosen thing its quoted name, and the question a sentence with
  // the name filled in.
  function titleOf(open: Paper) {
    if (open === 'form') return t('sh2.asset.addTitle');
    const { name } = open.asset;
    return open.asking ? fill(t('sh2.asset.deleteTitle'), { name }) : quoted(name);
  }

  return (
    <Sheet
      visible
      title={t('sh2.asset.title')}
      subtitle={list.data && countLine(list.data)}
      onClose={props.onClose}
      overlay={
        <BottomPaper
          visible={paper !== null}
          title={paper ? titleOf(paper) : undefined}
          onClose={() => !writes.busy && close()}
        >
          {paper === 'form' ? (
            <AddForm writes={writes} onClose={close} />
          ) : (
            paper && (
              <TakeAway
                writes={writes}
                asking={paper.asking}
                onAsk={() => setPaper({ ...paper, asking: true })}
                onCancel={close}
                onConfirm={() => takeAway(paper.asset)}
              />
            )
          )}
        </BottomPaper>
      }
    >
      <Listing list={list} tip={writes.tip} offline={t('sh2.asset.offline')}>
        {(assets) => (
          <>
            {assets.length === 0 && (
              <EmptyBox text={t('sh2.asset.empty')} hint={t('sh2.asset.emptyHint')} />
            )}
            {groupsOf(assets).map(({ label, items }) => (
              <Group
                key={label}
                title={t(label)}
                aside={fill(t('sh2.asset.count'), { n: items.length })}
              >
                {items.map((asset, index) => (
                  <AssetRow
                    key={asset.id}
                    asset={asset}
                    last={index === items.length - 1}
                    leaving={asset.id === leaving}
                    disabled={writes.busy}
                    onMore={() => writes.begin(() => setPaper({ asset, asking: false }))}
                  />
                ))}
              </Group>
            ))}
            <AddButton
              label={t('sh2.asset.addBtn')}
              locked={t('sh2.asset.offlineLocked')}
              disabled={writes.busy}
              onPress={() => writes.begin(() => setPaper('form'))}
            />
            <Text style={textStyles.foot}>{t('sh2.asset.foot')}</Text>
          </>
        )}
      </Listing>
    </Sheet>
  );
}

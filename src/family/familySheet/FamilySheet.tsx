/*
 * Reads the household and lays out the family sheet around it, with at most one paper on top. Rows
 * and buttons ask for a paper through open, FamilyPaper carries out the change with the same
 * writes, and close or moved brings the result back into the state here. A move to another family
 * also resets the join form and scrolls to the top. Deleting the account replaces the whole sheet
 * by another one until the user goes back.
 */
import { useRef, useState } from 'react';
import { type ScrollView, Text } from 'react-native';
import { DeleteAccountPanel } from '../../account/deletion/DeleteAccountPanel';
import { type SheetHost, useSheetRead } from '../../core/net/useSheetRead';
import { useSheetWrites } from '../../core/net/useSheetWrites';
import { useT } from '../../i18n/i18n';
import { Pocket } from '../../ui/kit/Pocket';
import { Sheet } from '../../ui/kit/Sheet';
import { ChoiceRow } from '../../ui/listing/ChoiceRow';
import { Listing } from '../../ui/listing/Listing';
import { textStyles } from '../../ui/listing/textStyles';
import { EmptyPoseBlock } from '../../ui/mascot/EmptyPoseBlock';
import { Appearance } from './Appearance';
import { FamilyHead } from './FamilyHead';
import { FamilyPaper, type Paper } from './FamilyPaper';
import { Fold } from './Fold';
import { fetchHousehold } from './household';
import { Invite } from './Invite';
import { Join } from './Join';
import { People } from './People';
import { Rules } from './Rules';

interface FamilySheetProps extends SheetHost {
  visible: boolean;
  onClose: () => void;
  onUnauthorized: () => void;
  onPemmo: (event: 'family_joined') => void;
  onLoggedOut: () => void;
  /** The invite code of the link that opened the sheet. */
  initialCode?: string;
  /** What the sheet was opened to change. */
  initialPaper?: 'threshold';
}

/** What the family is and how it keeps its ledger, and the user's own name, picture and password. */
export const FamilySheet = (props: FamilySheetProps) =>
  props.visible && <Settings key={props.initialCode} {...props} />;

/**
 * Mounted only while the sheet is visible, so its state is gone after closing. The invite code is
 * its key, so a link with another code starts anew as well.
 */
function Settings({ initialCode = '', initialPaper, onPemmo, ...props }: FamilySheetProps) {
  const t = useT();
  const reading = useSheetRead(fetchHousehold, props);
  const writes = useSheetWrites(props, t('ms.fam.offlineLocked'));
  const scroll = useRef<ScrollView>(null);
  // initialPaper counts only at mounting. The paper is then set from the start, but appears only
  // once the household has been read.
  const [paper, setPaper] = useState<Paper | null>(initialPaper ? { kind: initialPaper } : null);
  const [deleting, setDeleting] = useState(false);
  // Counts how often the user has joined or left a family. With the code 'ABCD' and 0 moves the
  // join form stands on top, filled in; from the first move on it stands below the rules and is
  // empty.
  const [moves, setMoves] = useState(0);
  /** The user came by an invite link and has yet to answer it. */
  const invited = initialCode !== '' && moves === 0;

  // The error has to go along with the paper. With no paper open the listing shows writes.error,
  // so an old one would turn up there.
  function close() {
    setPaper(null);
    writes.setError('');
  }

  // Going through writes.begin keeps a form from opening while the phone is offline; the tip in
  // the listing tells why.
  const open = (next: Paper) => writes.begin(() => setPaper(next));

  /** Another family begins at the top, where it is told what that means. */
  function moved() {
    // The count is also the key of Join, so raising it mounts that form anew and drops the code
    // typed before.
    setMoves(moves + 1);
    scroll.current?.scrollTo({ y: 0 });
  }

  // One element for two places: invited decides whether it goes above the head or below the rules,
  // so it is never there twice.
  const join = (
    <Join
      key={moves}
      initialCode={invited ? initialCode : ''}
      writes={writes}
      onJoin={(code) => open({ kind: 'join', code })}
    />
  );

  // This return comes after all the hooks, whose order must not change. Settings stays mounted
  // meanwhile, so going back finds the household already read.
  if (deleting) {
    const back = () => setDeleting(false);
    return (
      <Sheet visible title={t('ms.del.title')} onClose={back}>
        <DeleteAccountPanel family={reading.data} onBack={back} onLoggedOut={props.onLoggedOut} />
      </Sheet>
    );
  }
  // An error of a write is kept out of the listing while a paper is open, since the paper has the
  // same writes. With fewer than two members the invitation lies open in the sheet and there is no
  // row for leaving; with two or more it becomes a paper of its own, and leaving is offered.
  return (
    <Sheet
      visible
      title={t('ms.fam.title')}
      scrollRef={scroll}
      onClose={props.onClose}
      overlay={
        <FamilyPaper
          family={reading.data}
          paper={paper}
          writes={writes}
          onClose={close}
          onMoved={moved}
          onPemmo={onPemmo}
          onUnauthorized={props.onUnauthorized}
        />
      }
    >
      <Listing
        list={reading}
        tip={writes.tip}
        error={paper ? '' : writes.error}
        offline={t('ms.fam.offline')}
        failed={t('ms.fam.loadFailed')}
      >
        {(family) => (
          <>
            {invited && join}
            <FamilyHead
              family={family}
              onRename={() => open({ kind: 'name' })}
              onRenameMe={() => open({ kind: 'myName' })}
            />
            <People members={family.members} writes={writes} />
            {family.memberCount < 2 ? (
              <>
                <Pocket stitch={false}>
                  <EmptyPoseBlock
                    pose="wave"
                    size={120}
                    text={t('ms.fam.soloTitle')}
                    sub={t('ms.fam.soloHint2')}
                  />
                </Pocket>
                <Invite family={family} />
              </>
            ) : (
              <Pocket stitch={false}>
                <ChoiceRow
                  inCard
                  label={t('ms.fam.inviteMore')}
                  hint={t('ms.fam.inviteMoreHint')}
                  onPress={() => open({ kind: 'invite' })}
                />
              </Pocket>
            )}
            <Rules
              family={family}
              onThreshold={() => open({ kind: 'threshold' })}
              onQuiet={() => open({ kind: 'quiet' })}
            />
            {!invited && join}
            <Fold danger title={t('ms.fam.dangerTitle')}>
              {family.memberCount > 1 && (
                <ChoiceRow
                  inCard
                  label={t('ms.fam.leave')}
                  hint={t('ms.fam.dangerLeaveHint')}
                  onPress={() => open({ kind: 'leave' })}
                />
              )}
              <ChoiceRow
                inCard
                label={t('ms.fam.pwdLabel')}
                hint={t('ms.fam.dangerPwdHint')}
                onPress={() => open({ kind: 'password' })}
              />
              <ChoiceRow
                inCard
                label={t('ms.fam.dataLabel')}
                hint={t('ms.fam.dangerExportHint')}
                onPress={() => writes.begin(() => setDeleting(true))}
              />
            </Fold>
            <Appearance />
            <Text style={textStyles.foot}>{t('ms.fam.footNote')}</Text>
          </>
        )}
      </Listing>
    </Sheet>
  );
}

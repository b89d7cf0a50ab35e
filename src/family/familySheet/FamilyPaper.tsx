/*
 * Shows the one form or question that lies over the family sheet, chosen by the kind of paper. The
 * forms hand their values to save, which runs the request through the shared writes, then closes
 * the paper and passes on a message. Leaving and joining also tell the sheet that the user has
 * moved. The invitation and the password form are given no writes and so stand outside this path.
 */
import { Text } from 'react-native';
import { feedback } from '../../core/feedback';
import { money } from '../../core/money';
import type { SheetWrites } from '../../core/net/useSheetWrites';
import { useT } from '../../i18n/i18n';
import { BottomPaper } from '../../ui/kit/BottomPaper';
import { textStyles } from '../../ui/listing/textStyles';
import {
  joinFamily,
  leaveFamily,
  setMyNickname,
  setThreshold,
  updateFamilySettings,
} from '../service';
import type { Household } from './household';
import { Invite } from './Invite';
import { NameForm } from './NameForm';
import { PasswordForm } from './PasswordForm';
import { QuietForm } from './QuietForm';
import { SaveFoot } from './SaveFoot';
import { ThresholdForm } from './ThresholdForm';

/** What lies over the sheet. */
export type Paper =
  | { kind: 'name' | 'myName' | 'threshold' | 'quiet' | 'invite' | 'leave' | 'password' }
  | { kind: 'join'; code: string };

/**
 * The Record over all kinds makes the type check fail when a new kind of paper has no title.
 */
const TITLES: Record<Paper['kind'], string> = {
  name: 'ms.fam.rename',
  myName: 'ms.fam.myNameLabel',
  threshold: 'ms.fam.thresholdLabel',
  quiet: 'ms.fam.quietLabel',
  invite: 'ms.fam.inviteMore',
  leave: 'ms.fam.leave',
  password: 'ms.fam.pwdLabel',
  join: 'ms.fam.joinAskTitle',
};

interface FamilyPaperProps {
  /**
   * Undefined until the household has been read. The paper stays hidden until then, even if one is
   * already asked for.
   */
  family: Household | undefined;
  /**
   * Null when nothing lies over the sheet.
   */
  paper: Paper | null;
  writes: SheetWrites;
  onClose: () => void;
  /** The user lives in another family now. */
  onMoved: () => void;
  onPemmo: (event: 'family_joined') => void;
  onUnauthorized: () => void;
}

/** The forms and questions of the family sheet. */
export function FamilyPaper(props: FamilyPaperProps) {
  const t = useT();
  const { family, paper, writes, onClose } = props;
  // Closing by hand does nothing while a write is busy, so the form stays until the outcome is
  // known. Content gets the unguarded onClose, because save and leave call it from inside their
  // own running write.
  return (
    <BottomPaper
      visible={Boolean(family && paper)}
      title={paper ? t(TITLES[paper.kind]) : undefined}
      onClose={() => !writes.busy && onClose()}
    >
      {family && paper && <Content {...props} family={family} paper={paper} />}
    </BottomPaper>
  );
}

/**
 * FamilyPaper mounts Content only when both are there, so the cases below need no checks for
 * missing values.
 */
interface ContentProps extends FamilyPaperProps {
  family: Household;
  paper: Paper;
}

function Content({ family, paper, writes, onClose, ...host }: ContentProps) {
  const t = useT();
  const form = { writes, onClose };

  // Runs one write for a form; done is the message for success.
  const save = (write: () => Promise<unknown>, done = t('ms.fam.saved')) =>
    void writes.save(async () => {
      // The steps after this wait for the write. If it rejects, neither the feedback nor the
      // closing happens, and the paper stays open with what was typed.
      await write();
      feedback('success');
      onClose();
    }, done);

  // Unlike save, the message isn't known beforehand: the text that leaveFamily resolves to is
  // returned from the write and comes back as the argument of the second function.
  const leave = () =>
    void writes.save(
      async () => {
        const whatStays = await leaveFamily();
        onClose();
        host.onMoved();
        return whatStays;
      },
      (whatStays) => whatStays,
    );

  // Each kind returns its own content, and the switch narrows the type, which is what makes
  // paper.code available under 'join'.
  switch (paper.kind) {
    case 'name':
      return (
        <NameForm
          {...form}
          label={t('ms.fam.nameLabel')}
          name={family.name}
          empty="ms.fam.nameEmpty"
          onSave={(name) => save(() => updateFamilySettings({ name }))}
        />
      );
    case 'myName':
      return (
        <NameForm
          {...form}
          label={t('ms.fam.myNameLabel')}
          name={family.members.find(({ isSelf }) => isSelf)?.nickname ?? ''}
          empty="ms.fam.myNameEmpty"
          onSave={(name) => save(() => setMyNickname(name))}
        />
      );
    // Null switches the threshold off and has its own message. The test is for null and not for a
    // falsy value, so 0 is reported as an amount, just as 500 is, between prefix and suffix.
    case 'threshold':
      return (
        <ThresholdForm
          {...form}
          threshold={family.largeAmountThreshold}
          onSave={(threshold) =>
            save(
              () => setThreshold(threshold),
              threshold === null
                ? t('ms.fam.thresholdOffMsg')
                : t('ms.fam.thresholdChangedPrefix') +
                    money(threshold) +
                    t('ms.fam.thresholdChangedSuffix'),
            )
          }
        />
      );
    // Start and end are sent together. Without quiet hours both go out as null, which clears them
    // in one request.
    case 'quiet':
      return (
        <QuietForm
          {...form}
          quiet={family.quiet}
          onSave={(quiet) =>
            save(
              () =>
                updateFamilySettings({
                  quiet_start: quiet?.start ?? null,
                  quiet_end: quiet?.end ?? null,
                }),
              t(quiet ? 'ms.fam.quietSaved' : 'ms.fam.quietCleared'),
            )
          }
        />
      );
    case 'invite':
      return <Invite family={family} />;
    case 'password':
      return <PasswordForm onClose={onClose} onUnauthorized={host.onUnauthorized} />;
    case 'leave':
      return (
        <>
          <Text style={textStyles.text}>{t('ms.fam.leaveAsk')}</Text>
          <SaveFoot
            danger
            writes={writes}
            cancel={t('ms.fam.cancel')}
            onCancel={onClose}
            save={t('ms.fam.leaveConfirm')}
            onSave={leave}
          />
        </>
      );
    // Somebody who lives alone is asked a different question from somebody who would leave others
    // behind.
    case 'join':
      return (
        <>
          <Text style={textStyles.text}>
            {t(family.memberCount < 2 ? 'ms.fam.joinAskAll' : 'ms.fam.joinAskOwn')}
          </Text>
          <SaveFoot
            writes={writes}
            cancel={t('ms.fam.cancel')}
            onCancel={onClose}
            save={t('ms.fam.join')}
            onSave={() =>
              save(async () => {
                // If joining fails, nothing below runs: the sheet isn't told of a move, and the
                // paper stays open for another try. After success the move is told first, then the
                // event, and save closes the paper last.
                await joinFamily(paper.code);
                host.onMoved();
                host.onPemmo('family_joined');
              }, t('ms.fam.joined'))
            }
          />
        </>
      );
  }
}

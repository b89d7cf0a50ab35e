/*
 * Shows the agreement between user and mascot: promises, what is kept, what she asks, the
 * permissions, and a button to say it was read. On opening, `readSeen` looks up whether and when
 * that was said before, and the content is drawn from its answer. `Agree` stores the mark and then
 * leaves the sheet. Since `Agreement` is mounted only while visible, each opening reads the mark
 * again.
 */
import { useContext } from 'react';
import { Text, View } from 'react-native';
import { useRead } from '../../core/net/useRead';
import type { SheetHost } from '../../core/net/useSheetRead';
import { fill, useT } from '../../i18n/i18n';
import { Button } from '../../ui/kit/Button';
import { LeaveSheet } from '../../ui/kit/leaveSheet';
import { Rise } from '../../ui/kit/Rise';
import { Sheet } from '../../ui/kit/Sheet';
import { Listing } from '../../ui/listing/Listing';
import { textStyles } from '../../ui/listing/textStyles';
import { Card } from '../../ui/page/Card';
import { CardHeader } from '../../ui/page/CardHeader';
import { themedStyles } from '../../ui/theme/tokens';
import { hasSeenContract, markContractSeen, readContractSeen } from './contractSeen';
import { Permissions } from './Permissions';

interface ContractSheetProps extends SheetHost {
  visible: boolean;
  onClose: () => void;
}

/** What the mascot promises, what she keeps, and what the user lets her do. */
export const ContractSheet = (props: ContractSheetProps) =>
  props.visible && <Agreement {...props} />;

/**
 * The two can differ: a stored mark that holds no day gives `seen` true and `day` null. The button
 * then treats the text as read, while the line with the day is left out.
 */
const readSeen = async () => ({ seen: await hasSeenContract(), day: await readContractSeen() });

/**
 * Each key names two texts, such as `whatKeep` for the label and `whatKeepValue` for the words
 * below it, so a new key needs both.
 */
const EXPLAINED = ['whatKeep', 'whatSkip', 'whatOff'] as const;

function Agreement(props: ContractSheetProps) {
  const t = useT();
  const reading = useRead(readSeen);
  return (
    <Sheet
      visible
      title={t('ms.contract.title')}
      subtitle={t('ms.contract.intro')}
      onClose={props.onClose}
    >
      <Listing list={reading} offline={t('ms.contract.offline')}>
        {({ seen, day }) => (
          <>
            {day && (
              <Text style={textStyles.foot}>
                {fill(t('ms.contract.seenOn'), { d: day.slice(5) })}
              </Text>
            )}
            <Lines title={t('ms.contract.promiseTitle')} text={t('ms.contract.promiseItems')} />
            <Rise index={1}>
              <Card>
                <CardHeader>{t('ms.contract.whatTitle')}</CardHeader>
                {EXPLAINED.map((key) => (
                  <View key={key} style={styles.explained}>
                    <Text style={styles.label}>{t(`ms.contract.${key}`)}</Text>
                    <Text style={styles.text}>{t(`ms.contract.${key}Value`)}</Text>
                  </View>
                ))}
              </Card>
            </Rise>
            <Lines index={2} title={t('ms.contract.askTitle')} text={t('ms.contract.askItems')} />
            <Rise index={3}>
              <Permissions {...props} />
            </Rise>
            <Agree seen={seen} />
            <Text style={textStyles.foot}>{t('ms.contract.foot')}</Text>
          </>
        )}
      </Listing>
    </Sheet>
  );
}

/**
 * Makes one bullet of each line of `text`, so a translation sets the number of bullets by its line
 * breaks. The line is also the key, so the lines of one text should differ.
 */
function Lines({ index, title, text }: { index?: number; title: string; text: string }) {
  return (
    <Rise index={index}>
      <Card>
        <CardHeader>{title}</CardHeader>
        {text.split('\n').map((line) => (
          <View key={line} style={styles.line}>
            <Text style={styles.bullet}>•</Text>
            <Text style={[styles.text, styles.beside]}>{line}</Text>
          </View>
        ))}
      </Card>
    </Rise>
  );
}

function Agree({ seen }: { seen: boolean }) {
  const t = useT();
  // Read in a component inside the sheet's content: a hook in `Agreement` runs above the `Sheet`
  // that it renders and couldn't see a context value provided within it.
  const leave = useContext(LeaveSheet);
  if (seen) {
    return <Button block variant="secondary" label={t('ms.contract.gotIt')} onPress={leave} />;
  }
  async function agree() {
    // Stored before leaving, so the mark is there once the sheet is closed. If storing throws, the
    // sheet stays open.
    await markContractSeen();
    leave();
  }
  return <Button block label={t('ms.contract.read')} onPress={agree} />;
}

/**
 * `bullet` and `text` share a line height of 21, which keeps the dot level with the first line;
 * `beside` lets long lines wrap next to it.
 */
const styles = themedStyles((t) => ({
  line: { flexDirection: 'row', gap: t.space.sm, paddingVertical: 4 },
  bullet: { fontSize: t.font.base, lineHeight: 21, color: t.primary },
  explained: { gap: 2, paddingVertical: 4 },
  label: { fontSize: t.font.sm, lineHeight: 18, color: t.textSub },
  text: { fontSize: t.font.base, lineHeight: 21, color: t.text },
  beside: { flex: 1 },
}));

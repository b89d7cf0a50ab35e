/*
 * Renders the bottom paper that lists every visible notice but the first. Its rows come straight
 * from the shell store: putAway rewrites the dismissed ids there, and the row then drops out
 * through the filter in visibleNotices, with no local state to keep in step. Whether the paper
 * shows is noticesOpen in the same store, which this component reads and only ever sets to false.
 */
import { Text, View } from 'react-native';
import { useShallow } from 'zustand/react/shallow';
import { listed, useT } from '../../i18n/i18n';
import { serverText } from '../../i18n/serverText';
import { BottomPaper } from '../../ui/kit/BottomPaper';
import { Button } from '../../ui/kit/Button';
import { textStyles } from '../../ui/listing/textStyles';
import { themedStyles } from '../../ui/theme/tokens';
import { useShell, useShellState } from '../shell/ShellContext';
import { openNotice, putAway, visibleNotices } from './notices';

/** The notices beside the one on the home page. */
export function NoticePaper() {
  const t = useT();
  const shell = useShell();
  const open = useShellState((state) => state.noticesOpen);
  // The filter and the slice build a new array at each call, so without the shallow comparison
  // every look at the store would count as a change.
  const others = useShellState(useShallow((state) => visibleNotices(state).slice(1)));
  const close = () => shell.store.setState({ noticesOpen: false });
  return (
    <BottomPaper visible={open} title={t('home.notice.moreTitle')} onClose={close}>
      {others.map((notice) => (
        <View key={notice.id} style={styles.row}>
          <View style={styles.texts}>
            <Text numberOfLines={1} style={styles.title}>
              {serverText(notice.title)}
            </Text>
            <Text numberOfLines={1} style={textStyles.text}>
              {serverText(notice.body)}
            </Text>
          </View>
          <Button
            size="sm"
            variant="ghost"
            label={t('home.notice.dismiss')}
            accessibilityLabel={listed(t('home.notice.dismiss'), serverText(notice.title))}
            onPress={() => void putAway(shell, notice)}
          />
          <Button
            size="sm"
            label={serverText(notice.action_label)}
            onPress={() => {
              // Closes even when the notice leads nowhere, as openNotice does nothing for a target
              // without a sheet.
              close();
              openNotice(shell, notice);
            }}
          />
        </View>
      ))}
    </BottomPaper>
  );
}

const styles = themedStyles((t) => ({
  row: { flexDirection: 'row', alignItems: 'center', gap: t.space.sm },
  texts: { flex: 1, gap: 2 },
  title: { fontSize: t.font.md, lineHeight: 20, color: t.text },
}));

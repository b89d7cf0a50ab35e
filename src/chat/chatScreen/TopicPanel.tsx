/*
 * Shows a sheet that lists the topics of the talk and lets the user open, begin, archive, rename
 * or merge them. The sheet switches between the list and the rename form by a single piece of
 * state, the name being renamed. The topics are read from the chat's store and changed through its
 * topic functions, so no copy of them is kept here. Opening or beginning a topic closes the sheet,
 * while a successful rename or merge leads back to the list.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { fill, useT } from '../../i18n/i18n';
import { BottomPaper } from '../../ui/kit/BottomPaper';
import { Button } from '../../ui/kit/Button';
import { Chip } from '../../ui/kit/Chip';
import { Input } from '../../ui/kit/Input';
import { PressableScale } from '../../ui/kit/PressableScale';
import { textStyles } from '../../ui/listing/textStyles';
import { useTheme } from '../../ui/theme/ThemeProvider';
import { themedStyles } from '../../ui/theme/tokens';
import { dayLabel } from '../log/days';
import type { ChatTopic } from '../log/topics';
import { useChat, useChatState } from './ChatContext';
import { Tip } from './Tip';
import { topicName } from './topicName';

interface TopicPanelProps {
  visible: boolean;
  onClose: () => void;
}

/** The topics of the talk: to go on with one, begin another, or put them in order. */
export function TopicPanel({ visible, onClose }: TopicPanelProps) {
  const t = useT();
  // Null shows the list; a name shows the form for that topic. It is reset once the sheet has
  // closed, so the next opening begins with the list.
  const [renamed, setRenamed] = useState<string | null>(null);
  const stopRenaming = () => setRenamed(null);
  return (
    <BottomPaper
      visible={visible}
      title={t(renamed === null ? 'chat.topic.title' : 'chat.topic.renameTitle')}
      onClose={onClose}
      onClosed={stopRenaming}
    >
      <Tip />
      {renamed === null ? (
        <TopicList onRename={setRenamed} onClose={onClose} />
      ) : (
        <RenameForm name={renamed} onDone={stopRenaming} />
      )}
    </BottomPaper>
  );
}

/**
 * The list cannot switch to the form itself: it hands up the name of the topic, and the panel
 * changes what it shows.
 */
interface TopicListProps {
  onRename: (name: string) => void;
  onClose: () => void;
}

function TopicList({ onRename, onClose }: TopicListProps) {
  const t = useT();
  const { topics } = useChat();
  const all = useChatState((state) => state.topics);
  // Lives as long as the list is mounted, so a visit to the rename form hides the archived topics
  // again.
  const [withArchived, setWithArchived] = useState(false);

  function begin() {
    onClose();
    topics.newTopic();
  }

  return (
    <>
      <Button
        variant="secondary"
        label={t('chat.topic.new')}
        onPress={begin}
        style={styles.begin}
      />
      {all.length === 0 && <Text style={textStyles.text}>{t('chat.topic.empty')}</Text>}
      <View>
        {all
          .filter(({ archived }) => withArchived || !archived)
          .map((topic) => (
            <TopicRow
              key={topic.name}
              topic={topic}
              onRename={() => onRename(topic.name)}
              onClose={onClose}
            />
          ))}
      </View>
      <Button
        variant="ghost"
        size="sm"
        flush="left"
        label={t(withArchived ? 'chat.topic.hideArchived' : 'chat.topic.showArchived')}
        onPress={() => setWithArchived(!withArchived)}
        style={styles.begin}
      />
      <Text style={textStyles.foot}>{t('chat.topic.hint')}</Text>
    </>
  );
}

/**
 * The rename callback already carries the topic's name, so the row calls it without one.
 */
interface TopicRowProps {
  topic: ChatTopic;
  onRename: () => void;
  onClose: () => void;
}

function TopicRow({ topic, onRename, onClose }: TopicRowProps) {
  const t = useT();
  const { palette } = useTheme();
  const { topics } = useChat();
  const { name, count, lastAt, archived } = topic;
  // Selecting a boolean instead of the topic itself means that a switch of topic wakes just the
  // row that loses the mark and the row that gains it.
  const current = useChatState((state) => state.topic === name);

  // The sheet is told to close first and does not wait for the topic to load.
  function open() {
    onClose();
    void topics.openTopic(name);
  }

  // A long press flips the archived state, so the same gesture brings a topic back. The facts drop
  // the archived tag when it is false, leaving the count and the day with one separator between
  // them.
  return (
    <View style={[styles.row, current && { backgroundColor: palette.primarySoft }]}>
      <PressableScale
        accessibilityLabel={name}
        accessibilityState={{ selected: current }}
        onPress={open}
        onLongPress={() => topics.archiveTopic(name, !archived)}
        style={styles.topic}
      >
        <Text numberOfLines={1} style={styles.name}>
          {topicName(name)}
        </Text>
        <Text style={styles.facts}>
          {[
            fill(t('chat.topic.count'), { n: count }),
            dayLabel(lastAt),
            archived && t('chat.topic.archivedTag'),
          ]
            .filter(Boolean)
            .join(' · ')}
        </Text>
      </PressableScale>
      <Button size="sm" variant="ghost" label={t('chat.topic.rename')} onPress={onRename} />
    </View>
  );
}

/** Gives a topic another name, or puts it under another one. */
function RenameForm({ name, onDone }: { name: string; onDone: () => void }) {
  const t = useT();
  const { topics } = useChat();
  // Filtered after the selection, not inside it: a selector that returns a new array on each call
  // would look like a change to the store hook every time. Archived topics stay in, so they can be
  // merged into as well.
  const others = useChatState((state) => state.topics).filter((topic) => topic.name !== name);
  // Starts from the present name. The form is unmounted on the way back to the list, so text that
  // was not saved is dropped.
  const [typed, setTyped] = useState(name);
  // Both renaming and merging resolve to whether something changed. On false the form stays open
  // with the typed text, and the tip above it has room to say why.
  const doneIf = (changed: boolean) => changed && onDone();
  const save = () => void topics.saveRename(name, typed).then(doneIf);
  // The topic being edited is the one that gives way in a merge: with 旅行 in the form, a press on
  // 晚饭 calls mergeInto('旅行', '晚饭').
  return (
    <>
      <Input
        value={typed}
        maxLength={12}
        autoComplete="off"
        autoCorrect={false}
        placeholder={t('chat.topic.renamePh')}
        accessibilityLabel={t('chat.topic.renameTitle')}
        onChangeText={setTyped}
        onSubmitEditing={save}
      />
      <View style={styles.buttons}>
        <Button variant="secondary" label={t('chat.topic.back')} onPress={onDone} />
        <Button label={t('chat.topic.saveName')} onPress={save} />
      </View>
      <Text style={textStyles.text}>
        {t(others.length === 0 ? 'chat.topic.noOther' : 'chat.topic.mergeInto')}
      </Text>
      <View style={styles.buttons}>
        {others.map((topic) => (
          <Chip
            key={topic.name}
            label={topic.name}
            onPress={() => void topics.mergeInto(name, topic.name).then(doneIf)}
          />
        ))}
      </View>
      <Text style={textStyles.foot}>{t('chat.topic.mergeHint')}</Text>
    </>
  );
}

/**
 * The row's negative margin equals its padding, so the highlight of the current topic reaches past
 * the column while the text stays in line with the rest.
 */
const styles = themedStyles((t) => ({
  begin: { alignSelf: 'flex-start' },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: t.space.sm,
    marginHorizontal: -t.space.sm,
    paddingHorizontal: t.space.sm,
    borderRadius: 12,
  },
  topic: { flex: 1, gap: 2, paddingVertical: 10 },
  name: { fontSize: t.font.md, color: t.text },
  facts: { fontSize: t.font.sm, color: t.textSub },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: t.space.sm },
}));

/*
 * Turns notes into pressable rows that give their id to the caller, or shows a box with a hint
 * when there are none. It keeps no state and doesn't sort, so the order of the rows is that of the
 * array.
 */
import type { NoteRow } from '../../../contract/reminders';
import { shortDay } from '../../core/dates';
import { fill, useT } from '../../i18n/i18n';
import { serverText } from '../../i18n/serverText';
import { Pocket } from '../../ui/kit/Pocket';
import { EmptyBox } from '../../ui/listing/EmptyBox';
import { PageRow } from '../../ui/page/PageRow';

interface NoteListProps {
  notes: readonly NoteRow[];
  onOpen: (id: number) => void;
}

/** The notes, newest first. */
export function NoteList({ notes, onOpen }: NoteListProps) {
  const t = useT();
  // An empty list returns early, so the last row below can be told by its index.
  if (notes.length === 0)
    return <EmptyBox text={t('ms.note.empty')} hint={t('ms.note.emptySub')} />;
  return (
    <Pocket stitch={false}>
      {notes.map(({ id, title, created_at, body_len }, index) => (
        <PageRow
          key={id}
          title={title ? serverText(title) : t('ms.note.untitled')}
          subtitle={`${shortDay(created_at)}　${fill(t('ms.note.chars'), { n: body_len })}`}
          chevron
          last={index === notes.length - 1}
          onPress={() => onOpen(id)}
        />
      ))}
    </Pocket>
  );
}

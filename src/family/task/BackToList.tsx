import { useContext, useEffect } from 'react';
import { Button } from '../../ui/kit/Button';
import { ScrollTop } from '../../ui/kit/scrollTop';

interface BackToListProps {
  label: string;
  onPress: () => void;
}

/** The first line of a thing that stands in the place of its list. */
export function BackToList({ label, onPress }: BackToListProps) {
  const scrollToTop = useContext(ScrollTop);
  useEffect(scrollToTop, [scrollToTop]);
  return <Button size="sm" variant="ghost" flush="left" label={label} onPress={onPress} />;
}

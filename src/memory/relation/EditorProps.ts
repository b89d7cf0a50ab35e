import type { RelationProfile } from '../../../contract/memory';
import type { SheetWrites } from '../../core/net/useSheetWrites';

export type EditorName = 'names' | 'bottoms' | 'taboos' | 'style';

/** What all editors of the profile are given. */
export interface EditorProps {
  writes: SheetWrites;
  onCancel: () => void;
  onSave: (changes: Partial<RelationProfile>) => void;
}

import type { ProfileTag } from '../../../contract/memory';

const KINDS = ['life', 'finance', 'emotion', 'relation', 'vocab'];

interface WordGroup {
  kind: string;
  /** The key of its name. */
  label: string;
  tags: ProfileTag[];
}

/** The words by what they are about, without groups that hold none; unknown kinds stand together at the end. */
export function wordGroupsOf(tags: readonly ProfileTag[]): WordGroup[] {
  const groups = [
    ...KINDS.map((kind) => ({
      kind,
      label: `ms.pprof.kind.${kind}`,
      tags: tags.filter((tag) => tag.kind === kind),
    })),
    {
      kind: 'other',
      label: 'ms.pprof.other',
      tags: tags.filter((tag) => !KINDS.includes(tag.kind)),
    },
  ];
  return groups.filter((group) => group.tags.length > 0);
}

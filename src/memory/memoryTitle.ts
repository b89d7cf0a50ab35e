import { categoryText } from '../ledger/categoryText';

/** What a memory is called; that of a taught phrase ends with the category that it means. */
export const memoryTitle = (title: string) =>
  title.replace(
    /( → )([^→]+)$/,
    (_, arrow: string, category: string) => arrow + categoryText(category),
  );

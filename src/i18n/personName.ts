import { getLocale } from './i18n';

/** What the server calls whoever has deleted their account. */
const DELETED = '已注销';

/** What a person is called whom the server names beside something they did. */
export const personName = <Name extends string | null | undefined>(name: Name) =>
  name === DELETED && getLocale() === 'en' ? 'Deleted account' : name;

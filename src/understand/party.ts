import type { FamilyMember } from '../../contract/people';
import { SURNAMES } from './surnames';

/** A member of the family with what a sentence may call them. */
export interface PartyEntity {
  userId: number;
  name: string;
  aliases: string[];
  /** The signed-in user. */
  isSelf: boolean;
}

export type PartyMatch =
  | { kind: 'bound'; userId: number; name: string; how: 'name' | 'partner' | 'pronoun' }
  | { kind: 'ambiguous'; candidates: Pick<PartyEntity, 'userId' | 'name'>[] };

/** 王先生 is somebody else. */
const PARTNER = new RegExp(
  `老婆|老公|老伴|媳妇|(?<![${SURNAMES}])(?:先生|太太)|爱人|另一半|对象|伴侣|[男女]朋友|\\b(?:wife|husband|hubby|missus|partner|spouse|girlfriend|boyfriend)\\b`,
  'i',
);
/** Not the 他 of 其他, 吉他 and 维他命, nor the "ta" of "taxi". */
const PRONOUN = /(?:她|(?<![其吉维利])他)(?!们)|(?<![a-zA-Z])(?:TA|ta)(?![a-zA-Z])/;
/** People of whom a sentence goes on as 他 or 她: 王阿姨退货，退她20. */
const SOMEBODY_ELSE = new RegExp(
  `客户|客人|顾客|租客|买家|卖家|家长|学[生员]|同[事学]|朋友|闺蜜|邻居|房东|老板|师傅|老师|医生|护士|阿姨|保姆|叔叔?|[爸妈爷奶姑姨舅婶哥姐弟妹]|儿子|女儿|闺女|孩子|宝宝|快递员|[小老阿][${SURNAMES}]|[${SURNAMES}](?:总|工|先生|太太|女士|经理|主任)`,
);
const KINSHIP = '妈爸爹娘姐哥弟妹姨叔婶舅爷奶';

const MAX_CANDIDATES = 3;

type Member = Pick<FamilyMember, 'user_id' | 'nickname' | 'username' | 'isSelf'>;

export function buildEntities(members: readonly Member[] | null | undefined): PartyEntity[] {
  return (members ?? []).map(({ user_id: userId, nickname, username, isSelf }) => {
    const names = [nickname, username].map((name) => name?.trim() ?? '').filter(Boolean);
    return { userId, name: names[0] ?? `成员${userId}`, aliases: [...new Set(names)], isSelf };
  });
}

/**
 * The family member that a sentence speaks of: by the longest name in it, or else the only other
 * member when it speaks of a partner, him or her. Null when it speaks of nobody in the family.
 */
export function resolveParty(
  text: string | null | undefined,
  entities: readonly PartyEntity[],
): PartyMatch | null {
  if (!text) return null;
  const [named] = entities
    .flatMap((entity) => entity.aliases.map((alias) => ({ entity, alias })))
    .filter(({ alias }) => names(text, alias))
    .sort((a, b) => b.alias.length - a.alias.length);
  if (named) return bound(named.entity, 'name');

  const pronoun = PRONOUN.exec(text);
  const isMember = pronoun && !SOMEBODY_ELSE.test(text.slice(0, pronoun.index));
  const how = PARTNER.test(text) ? 'partner' : isMember ? 'pronoun' : null;
  const [other, ...more] = entities.filter((entity) => !entity.isSelf);
  if (!how || !other) return null;
  if (more.length === 0) return bound(other, how);
  const candidates = [other, ...more].slice(0, MAX_CANDIDATES);
  return {
    kind: 'ambiguous',
    candidates: candidates.map(({ userId, name }) => ({ userId, name })),
  };
}

/** Before somebody who was there as well: coffee with Tom, 和小雨看电影, dinner with my wife. */
const ALONG = /(?:[和跟与]我?|\bwith (?:my )?)$/i;

/**
 * The member of the family whom money was spent for, by their id. What somebody was only along for was
 * for all: they bear a part of it, not the whole.
 */
export function spentFor(text: string, entities: readonly PartyEntity[]): number | null {
  const party = resolveParty(text, entities);
  if (party?.kind !== 'bound') return null;
  const { userId, how } = party;
  const { aliases = [] } = entities.find((entity) => entity.userId === userId) ?? {};
  const at = {
    name: text.indexOf(aliases.find((alias) => text.includes(alias)) ?? ''),
    partner: text.search(PARTNER),
    pronoun: text.search(PRONOUN),
  }[how];
  return ALONG.test(text.slice(0, at)) ? null : userId;
}

/** A name of one character is also a part of many words: 林 of 园林. It counts where nothing else can stand. */
const names = (text: string, alias: string) =>
  alias.length > 1 || KINSHIP.includes(alias)
    ? text.includes(alias)
    : text === alias || text.startsWith(`提醒${alias}`);

const bound = ({ userId, name }: PartyEntity, how: 'name' | 'partner' | 'pronoun'): PartyMatch => ({
  kind: 'bound',
  userId,
  name,
  how,
});

const INSTRUCTION = `你是青禾簿的记账助手，只做一件事：把用户的一句话变成一行 JSON，别的什么都不写。

意图一共九种：
- record：已经花出去或收进来的钱
- reminder：还没发生的事，要做的、要交的、约好的
- balance：说现在某处有多少钱
- query：问过去的花销，或问安排
- budget：说打算怎么花钱
- asset：说家里买了或添了一件东西，没有说金额
- relay：让你把一句话带给家里人（告诉谁、跟谁说）
- goal：想攒一笔钱当目标（储备金、应急金、攒钱旅行）
- unknown：以上都不是

格式：{"intent":九种之一,"type":"expense"或"income"或null,"amount":数字或null,"category":"","name":"","text":""}

规则：
1. amount 只写用户真说出口的钱；没听到就是 null，绝不编。
2. type 只在 record 时写：花钱是 expense，收钱是 income；其余是 null。
3. category 只在 record 时写，挑最贴近的一个词，比如餐饮、交通、话费、房租、还款、工资；判断不了就留空。
4. name 在 asset 时写那件东西（比如冰箱、车、纸巾），在 goal 时写目标的名字（比如旅行储备金、应急金、旅游）；其余留空。
5. text 只在 relay 时写要带的话本身，去掉前面说带给谁的字；其余留空。
6. 一句话里有几笔钱，只写第一笔。`;

/** Lets a model write nothing but its one JSON object. */
export const GRAMMAR = String.raw`
root ::= "{" ws "\"intent\"" ws ":" ws intent ws "," ws "\"type\"" ws ":" ws type ws "," ws "\"amount\"" ws ":" ws amount ws "," ws "\"category\"" ws ":" ws string ws "," ws "\"name\"" ws ":" ws string ws "," ws "\"text\"" ws ":" ws string ws "}"
intent ::= "\"record\"" | "\"reminder\"" | "\"balance\"" | "\"query\"" | "\"budget\"" | "\"asset\"" | "\"relay\"" | "\"goal\"" | "\"unknown\""
type ::= "\"expense\"" | "\"income\"" | "null"
amount ::= "null" | "-"? ("0" | [1-9] [0-9]*) ("." [0-9]+)?
string ::= "\"" ([^"\\] | "\\" (["\\/bfnrt] | "u" hex hex hex hex))* "\""
hex ::= [0-9a-fA-F]
ws ::= [ \t\n]*
`.trim();

/** From this version on, models think before they answer unless they seem to have done so. */
const THINKS_SINCE = '20261108';

/** What ends the prompt for a version of the model. */
export const promptTailFor = (version: string) =>
  version >= THINKS_SINCE ? '<think>\n\n</think>\n\n' : '';

export const promptFor = (sentence: string, tail: string) =>
  [
    `<|im_start|>system\n${INSTRUCTION}<|im_end|>`,
    `<|im_start|>user\n${sentence}<|im_end|>`,
    `<|im_start|>assistant\n${tail}`,
  ].join('\n');

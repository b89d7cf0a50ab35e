/**
 * Recognises short requests to open the camera, by an English pattern first and then by a Chinese
 * one that is barred for long lines, numbers with a unit and denials.
 */
const MAX_LENGTH = 12;

const NUMBER_WITH_UNIT = /[\d零一二三四五六七八九十百千万两][块元毛角点号月日天]/;
const DENIAL = /^我?[不别没]/;
const COMMAND =
  /^(?:拍照|拍一张|拍小票|扫小票|打开相机|开相机)$|(?:打开|开一下|开启|开|启动|调起|用).{0,4}(?:相机|摄像机|摄像头|拍照|拍一张|拍小票|扫小票)/;

const IN_ENGLISH =
  /^(?!.*\b(?:don'?t|not)\b)(?:.{0,20}\b(?:open|start|use|turn on)(?: up)?(?: the| my)? camera\b|(?:take|snap) a (?:photo|picture)\b|scan (?:a|the|my) receipt\b)\D{0,30}$/i;

/** Whether a line asks for the camera. */
export function isCameraCommand(text: string | null | undefined): boolean {
  if (IN_ENGLISH.test((text ?? '').trim())) return true;
  // The English pattern needs the spaces. Here they go, so 拍 照 still matches and the limit doesn't
  // count them.
  const line = (text ?? '').replace(/\s/g, '');
  if (line.length > MAX_LENGTH || NUMBER_WITH_UNIT.test(line) || DENIAL.test(line)) return false;
  return COMMAND.test(line);
}

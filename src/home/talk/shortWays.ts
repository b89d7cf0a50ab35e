import { noteEntrance } from '../../core/telemetry/counting';
import { parseAccountAsk } from '../../understand/accountAsk';
import { isCameraCommand } from '../../understand/cameraCommand';
import { isCry } from '../../understand/danger/danger';
import { needIn } from '../../understand/danger/need';
import { asksToDeleteAccount } from '../../understand/deleteAccount';
import { canAskFeedback, looksLikeFeedback, markFeedbackAsked } from '../../understand/feedbackAsk';
import { parseInterestTopic } from '../../understand/interestTopic';
import { letterMonthIn } from '../../understand/letterMonth';
import { parseOpenCommand, suggestNavFromChat } from '../../understand/navEntries';
import { parsePageCommand, setPendingPageCommand } from '../../understand/pageCommand';
import { matchChat } from '../../understand/smallTalk';
import { ownAnswer } from '../result/result';
import type { Shell } from '../shell/shell';

/** Answers a typed line that needs no recognition; false leaves it to the next. */
type ShortWay = (line: string, shell: Shell) => boolean | Promise<boolean>;

/** Somebody in danger or in need gets words before any page or card, and at once. */
const cry: ShortWay = (line, { result }) => {
  if (!isCry(line) && !needIn(line)) return false;
  result.showResult(ownAnswer(line, 'chat'));
  return true;
};

const camera: ShortWay = (line, { talk }) => {
  if (!isCameraCommand(line)) return false;
  void talk.doPick('camera');
  return true;
};

const accountQuestion: ShortWay = (line, { result }) => {
  const ask = parseAccountAsk(line);
  if (!ask) return false;
  result.showAccounts(ask, line);
  return true;
};

const deletion: ShortWay = (line, { navigation }) => {
  if (!asksToDeleteAccount(line)) return false;
  navigation.showSheet('privacy', { deletes: true });
  return true;
};

const pageCommand: ShortWay = (line, { navigation, store }) => {
  const command = parsePageCommand(line);
  if (!command) return false;
  // 打开账户 is to show those that are there.
  if (command.page === 'accounts' && parseOpenCommand(line)) return false;
  // Recognition keeps a sum that was told until it is stored, and knows who belongs to the family.
  if (command.amount && store.getState().aiCloudOn) return false;
  setPendingPageCommand(command);
  navigation.showSheet(command.page);
  return true;
};

const letter: ShortWay = (line, { navigation }) => {
  const month = letterMonthIn(line);
  if (!month) return false;
  navigation.showSheet('reports', { initialMonth: month });
  return true;
};

const openCommand =
  (by: 'text' | 'voice'): ShortWay =>
  (line, { navigation }) => {
    const entry = parseOpenCommand(line, by);
    if (!entry) return false;
    void noteEntrance(`nav_hit.${by}`);
    navigation.runNav(entry);
    return true;
  };

const interest: ShortWay = (line, { result }) => {
  const topic = parseInterestTopic(line);
  if (!topic) return false;
  result.showInterest(topic);
  return true;
};

/** A word to the makers of the app is offered to them once a day; any further one is understood as usual. */
const feedback: ShortWay = async (line, { result }) => {
  if (!looksLikeFeedback(line) || !(await canAskFeedback())) return false;
  result.askForFeedback(line);
  await markFeedbackAsked();
  return true;
};

const smallTalk: ShortWay = (line, { result }) => {
  if (!matchChat(line)) return false;
  if (suggestNavFromChat(line)) void noteEntrance('nav_suggest.chat');
  result.showResult(ownAnswer(line, 'chat'), { line });
  return true;
};

/** In this order; the first that takes a line ends its road. */
export const SHORT_WAYS: readonly ShortWay[] = [
  cry,
  camera,
  accountQuestion,
  deletion,
  pageCommand,
  letter,
  openCommand('text'),
  interest,
  feedback,
  smallTalk,
];

/** The same for what was spoken; the rest is up to recognition. */
export const SPOKEN_WAYS: readonly ShortWay[] = [
  cry,
  camera,
  deletion,
  pageCommand,
  letter,
  openCommand('voice'),
];

/** The thread that reads a long bill for the page. */

import '../../platform/olderBrowsers';
import { answerPage } from '../../platform/browserWorker';
import { parseBillText } from './parseBill';

answerPage(parseBillText);

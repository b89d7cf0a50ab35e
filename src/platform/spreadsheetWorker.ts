/** The thread that reads a spreadsheet for the page. */

import './olderBrowsers';
import { answerPage } from './browserWorker';
import { spreadsheetText } from './spreadsheet';

answerPage(spreadsheetText);

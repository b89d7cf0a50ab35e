/*
 * Starts the app in a browser: the support for older browsers is imported first so that it runs
 * before the other modules, then the page-wide watchers are installed, and last the app is drawn
 * into the root element.
 */
import '../platform/olderBrowsers';
import { AppRegistry } from 'react-native';
import { installCrashReporter } from '../core/telemetry/reports';
import { getLocale, onLocale, t } from '../i18n/i18n';
import { watchPageAway } from '../platform/pageAway';
import { catchLostFocus } from '../ui/kit/lostFocus.web';
import '../ui/theme/browser';
import { App } from './App';

// Installed before the app runs, so that errors of the first drawing are caught too.
installCrashReporter();
catchLostFocus();
watchPageAway();
onLocale(() => {
  // Those who read the page aloud or translate it go by this.
  document.documentElement.lang = getLocale();
  document.title = t('login.title');
});
AppRegistry.registerComponent('TallybrookApp', () => App);
AppRegistry.runApplication('TallybrookApp', { rootTag: document.getElementById('root') });

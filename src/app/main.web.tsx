import { AppRegistry } from 'react-native';
import { installCrashReporter } from '../core/telemetry/reports';
import '../ui/theme/browser';
import { App } from './App';

installCrashReporter();
AppRegistry.registerComponent('TallybrookApp', () => App);
AppRegistry.runApplication('TallybrookApp', { rootTag: document.getElementById('root') });

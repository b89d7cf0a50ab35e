import { AppRegistry } from 'react-native';
import { installCrashReporter } from '../core/telemetry/reports';
import { App } from './App';

installCrashReporter();
AppRegistry.registerComponent('TallybrookApp', () => App);
AppRegistry.runApplication('TallybrookApp', { rootTag: document.getElementById('root') });

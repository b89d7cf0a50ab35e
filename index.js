import { AppRegistry } from 'react-native';
import { App } from './src/app/App';
import { installCrashReporter } from './src/core/telemetry/reports';

installCrashReporter();
AppRegistry.registerComponent('TallybrookApp', () => App);

import { AppRegistry } from 'react-native';
import { App } from './App';

AppRegistry.registerComponent('TallybrookApp', () => App);
AppRegistry.runApplication('TallybrookApp', { rootTag: document.getElementById('root') });

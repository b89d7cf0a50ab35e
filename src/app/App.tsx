import { Text } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import Svg, { Circle } from 'react-native-svg';

export function App() {
  return (
    <GestureHandlerRootView style={{ flex: 1 }}>
      <SafeAreaProvider>
        <Text>我家青禾簿</Text>
        <Svg width={20} height={20}>
          <Circle cx={10} cy={10} r={8} />
        </Svg>
      </SafeAreaProvider>
    </GestureHandlerRootView>
  );
}

import { BackHandler } from 'react-native';

/** Calls `press` at each press of the phone's back button; it tells whether the app has taken the press. */
export function listenForBack(press: () => boolean): void {
  BackHandler.addEventListener('hardwareBackPress', press);
}

/** Says how many presses the app would take now. The phone asks at each press and needs no count. */
export function setBackSteps(_count: number): void {}

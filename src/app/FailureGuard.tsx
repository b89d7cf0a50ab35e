/*
 * Catches errors thrown while drawing the screens inside it and puts a plain screen with a button
 * in their place. The error first switches the state and is then reported; the button restarts the
 * app or, where that isn't possible, draws the children again.
 */
import { Component, type ReactNode } from 'react';
import { View } from 'react-native';
import { reportError } from '../core/telemetry/reports';
import { useT } from '../i18n/i18n';
import { restart } from '../platform/restart';
import { EmptyState } from '../ui/kit/EmptyState';
import { useTheme } from '../ui/theme/ThemeProvider';
import { OpeningEnd } from './OpeningEnd';

/** Shows a plain screen in place of everything in it once a part of that can't be drawn. */
export class FailureGuard extends Component<{ children: ReactNode }, { failed: boolean }> {
  override state = { failed: false };

  /**
   * Runs while React is still drawing, so it may only return state; the report waits for
   * componentDidCatch.
   */
  static getDerivedStateFromError() {
    return { failed: true };
  }

  override componentDidCatch(error: unknown) {
    reportError(error);
  }

  /**
   * When no restart happens, clearing the flag mounts the children anew with fresh state. If they
   * throw again, the failure screen returns.
   */
  private readonly startAgain = () => {
    if (!restart()) this.setState({ failed: false });
  };

  override render() {
    return this.state.failed ? <Failure onAgain={this.startAgain} /> : this.props.children;
  }
}

/**
 * Ends the opening itself, because the screen that failed may never have got as far as doing so.
 */
function Failure({ onAgain }: { onAgain: () => void }) {
  const t = useT();
  const { palette } = useTheme();
  return (
    <View style={{ flex: 1, backgroundColor: palette.bg }}>
      <EmptyState
        pose="surprise"
        title={t('app.failed')}
        body={t('app.failedSub')}
        actionLabel={t('app.again')}
        onAction={onAgain}
      />
      <OpeningEnd />
    </View>
  );
}

import { StyleSheet } from 'react-native';

export const shellStyles = StyleSheet.create({
  /** The content style of every page's scroll area. */
  page: {
    paddingHorizontal: 16,
    paddingTop: 12,
    paddingBottom: 24,
    gap: 12,
  },
});

import {ActivityIndicator, StyleSheet} from 'react-native';
import {BRAND_YELLOW} from '../../ui/colorTokens';

/** Stands in the middle of a list that is still being loaded. */
export const ListSpinner = ({label = 'Loading'}: {label?: string}) => (
  <ActivityIndicator
    size="large"
    color={BRAND_YELLOW}
    accessibilityLabel={label}
    style={styles.spinner}
  />
);

const styles = StyleSheet.create({spinner: {flexGrow: 1, padding: 32}});

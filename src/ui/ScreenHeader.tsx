import type {NativeStackHeaderProps} from '@react-navigation/native-stack';
import {StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {WHITE} from './colorTokens';
import {TitleBar} from './TitleBar';

/** The header of both apps' stacks. */
export function ScreenHeader({
  navigation,
  options,
  route,
  back,
}: Pick<NativeStackHeaderProps, 'navigation' | 'options' | 'route' | 'back'>) {
  const {top} = useSafeAreaInsets();
  const canGoBack = back !== undefined;
  return (
    <View style={[styles.header, {paddingTop: top + 8}]}>
      <TitleBar
        title={options.title ?? route.name}
        onBack={canGoBack ? () => navigation.goBack() : undefined}
        right={options.headerRight?.({canGoBack})}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  header: {paddingHorizontal: 16, paddingBottom: 8, backgroundColor: WHITE},
});

import type {NavigationContainerRefWithCurrent} from '@react-navigation/native';

type Container = NavigationContainerRefWithCurrent<ReactNavigation.RootParamList>;

/** On phones, the navigation hears the system's back by itself. */
export const useBrowserBack = (): Container | undefined => undefined;

import type {ReactNode} from 'react';
import {ScrollView} from 'react-native';
import {useAdminFrame} from './adminFrame';
import {adminScreenStyles} from './adminScreenStyles';
import {ScreenTitle} from './ScreenTitle';

type Props = {title?: string; contentGap?: number; children: ReactNode};

/** The frame of a console screen. Its title enters first, so blocks count from 1 below one. */
export const AdminScreen = ({title, contentGap = 12, children}: Props) => (
  <ScrollView
    style={adminScreenStyles.screen}
    showsVerticalScrollIndicator={false}
    contentContainerStyle={[useAdminFrame(), {gap: contentGap}]}
  >
    {title !== undefined && <ScreenTitle title={title} />}
    {children}
  </ScrollView>
);

import {Download, Layers, Locate, type LucideIcon, Wifi} from 'lucide-react-native';
import type {AdminStackParams} from '../../../routes';

/** Screens that open without being told what to show. */
type ToolRoute = {
  [Name in keyof AdminStackParams]: undefined extends AdminStackParams[Name] ? Name : never;
}[keyof AdminStackParams];

/** A row of the Tools tab, and the screen that it opens. */
export type ToolEntry = {name: string; icon: LucideIcon; screen: ToolRoute};

export const CALIBRATION_TOOLS: readonly ToolEntry[] = [
  {name: 'Wi-Fi Survey', icon: Wifi, screen: 'WifiSurvey'},
  {name: 'Radio Maps', icon: Layers, screen: 'RadioMaps'},
  {name: 'Positioning Test', icon: Locate, screen: 'PositioningTest'},
];

export const DATA_TOOLS: readonly ToolEntry[] = [
  {name: 'Offline Map Pack', icon: Download, screen: 'OfflineMapManagement'},
];

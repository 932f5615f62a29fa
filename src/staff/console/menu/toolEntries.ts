import {
  Clock,
  Download,
  Footprints,
  Layers,
  Locate,
  type LucideIcon,
  ScrollText,
  Wifi,
} from 'lucide-react-native';
import {SHOW_DEBUG_TOOLS} from '../../../base/config';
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
  {name: 'Walk Recorder', icon: Footprints, screen: 'WalkRecorder'},
  ...(SHOW_DEBUG_TOOLS ? [{name: 'Scan Log', icon: ScrollText, screen: 'ScanLog'} as const] : []),
];

export const DATA_TOOLS: readonly ToolEntry[] = [
  {name: 'Dead Zone Reports', icon: Clock, screen: 'DeadZoneReports'},
  {name: 'Offline Map Pack', icon: Download, screen: 'OfflineMapManagement'},
];

/*
 * Keeps edits to the dot settings in React state, compares them with the saved settings on each
 * render, and writes them through the setters of `useMapSettings` on saving.
 */
import {useState} from 'react';
import {type DotSettings, hasDotSettingsChanged} from './dotSettings';
import {useMapSettings} from './mapSettings';

/** A copy of the saved dot settings to edit; nothing is stored before `saveDotSettings`. */
export function useDotSettingsDraft() {
  const saved = useMapSettings();
  // The initializer runs on the first render only, so settings saved elsewhere later don't
  // overwrite the draft.
  const [draftDotSettings, setDraftDotSettings] = useState<DotSettings>(() => ({
    dotStyle: saved.dotStyle,
    dotSize: saved.dotSize,
    dotScreenSize: saved.dotScreenSize,
    dotMapSize: saved.dotMapSize,
    mapMatchingMode: saved.mapMatchingMode,
  }));
  // Writes all five fields, changed or not; a new dot setting has to be added here and in the
  // initial draft.
  const saveDotSettings = () => {
    saved.setDotStyle(draftDotSettings.dotStyle);
    saved.setDotSize(draftDotSettings.dotSize);
    saved.setDotScreenSize(draftDotSettings.dotScreenSize);
    saved.setDotMapSize(draftDotSettings.dotMapSize);
    saved.setMapMatchingMode(draftDotSettings.mapMatchingMode);
  };
  const isDotChanged = hasDotSettingsChanged(saved, draftDotSettings);
  return {draftDotSettings, setDraftDotSettings, isDotChanged, saveDotSettings};
}

import type {PublishedRadioMap} from './publishedRadioMap';

/**
 * Radio maps that come with the app, at most one a floor. There are none until the building has
 * been surveyed; the simulated world adds its own, as version 0.
 */
export const BASELINE_RADIO_MAPS: PublishedRadioMap[] = [];

import type {StyleSpecification} from 'maplibre-gl';
import {useEffect, useMemo, useRef, useState} from 'react';
import {IS_MAP_SERVICE_USED} from '../mapService';
import {phoneGroundStyle} from './phoneStyle';
import {STREET_STYLE_URL} from './streetStyle';

/** A bad network neither delivers the streets nor refuses them. */
const STREETS_AT_LATEST = 2500;
/** The streets' tiles may take long. What the app itself puts on the map is drawn by then. */
const OWN_LAYERS_AT_LATEST = 1000;

/**
 * What lies under the app's layers: the streets, or a plain ground where there are none to load,
 * without network and offline map or without the service's key. Tells when the map can be shown.
 */
export function useBaseStyle(groundStyle: StyleSpecification, onFullyRendered?: () => void) {
  const [areStreetsMissing, setAreStreetsMissing] = useState(!IS_MAP_SERVICE_USED);
  const [isLoaded, setIsLoaded] = useState(false);
  const isReported = useRef(false);
  const ground = useMemo(() => JSON.stringify(phoneGroundStyle(groundStyle)), [groundStyle]);

  const report = () => {
    if (!isReported.current) onFullyRendered?.();
    isReported.current = true;
  };
  const latestReport = useRef(report);
  latestReport.current = report;

  useEffect(() => {
    const timer = isLoaded
      ? setTimeout(() => latestReport.current(), OWN_LAYERS_AT_LATEST)
      : setTimeout(() => setAreStreetsMissing(true), STREETS_AT_LATEST);
    return () => clearTimeout(timer);
  }, [isLoaded]);

  return {
    ...(areStreetsMissing ? {styleJSON: ground} : {styleURL: STREET_STYLE_URL}),
    onDidFinishLoadingStyle: () => setIsLoaded(true),
    onMapLoadingError: () => {
      if (!isLoaded) setAreStreetsMissing(true);
    },
    // The library's own "fully rendered" never comes on Android.
    onDidFinishLoadingMap: report,
  };
}

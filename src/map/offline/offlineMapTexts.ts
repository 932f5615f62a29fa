/**
 * Rounds for display: 41.6 percent reads "42%", 6 megabytes "6.0 MB".
 */
export const downloadButtonLabel = (isDownloading: boolean, percentage: number) =>
  isDownloading ? `${Math.round(percentage)}%` : 'Download offline map';

export const downloadProgressText = (megabytes: number) => `${megabytes.toFixed(1)} MB`;

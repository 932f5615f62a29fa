/** In 3D the camera modes look at the user, who must be on the floor in view. */
export const isCameraModeDisabled = (
  is3DView: boolean,
  isRouting: boolean,
  viewedLevel: number,
  userLevel: number,
) => is3DView && !isRouting && viewedLevel !== userLevel;

import regular from '@expo-google-fonts/inter/400Regular/Inter_400Regular.ttf';
import semiBold from '@expo-google-fonts/inter/600SemiBold/Inter_600SemiBold.ttf';
import bold from '@expo-google-fonts/inter/700Bold/Inter_700Bold.ttf';
import {FONT_FAMILY} from './typography';

const FILES = {400: regular, 600: semiBold, 700: bold};

/** Text shows in the browser's own font until the typeface has come. */
export function loadFonts() {
  const style = document.createElement('style');
  style.textContent = Object.entries(FILES)
    .map(
      ([weight, file]) =>
        `@font-face {font-family: "${FONT_FAMILY}"; font-weight: ${weight}; font-display: swap; src: url("${file}") format("truetype");}`,
    )
    .join('\n');
  document.head.append(style);
}

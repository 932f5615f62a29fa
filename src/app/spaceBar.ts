// On phones, the space bar presses whatever has the focus.

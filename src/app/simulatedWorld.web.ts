import {enterSimulatedWorld} from '../../simulation/browser';

// A browser hears no Wi-Fi and counts no steps: a simulated building surrounds it.
enterSimulatedWorld();

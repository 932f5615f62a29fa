/** To two decimals, without the noise of binary fractions (0.1 + 0.2), and never "-0". */
export const roundedValue = (value: number) => Math.round(value * 100) / 100 + 0;

/** Delays in milliseconds. */
export const TimeDelay = {
  delay1: 1,
  delay50: 50,
  delay100: 100,
  delay200: 200,
  delay300: 300,
  delay400: 400,
  delay500: 500,
  delay800: 800,
  delay1000: 1000,
  delay1500: 1500,
  delay2000: 2000,
  delay3000: 3000,
  delay4000: 4000,
  delay5000: 5000,
  delay30000: 30000,
  delay60000: 60000,
} as const;

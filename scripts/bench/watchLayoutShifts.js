/** Records layout shifts that don't follow a press. Call it before the page opens. */
exports.watchLayoutShifts = page =>
  page.addInitScript(() => {
    window.jumps = [];
    new PerformanceObserver(list => {
      for (const {value, startTime, sources, hadRecentInput} of list.getEntries()) {
        if (!hadRecentInput) {
          const moved = sources.map(({node, previousRect, currentRect}) => {
            const name = (node?.textContent ?? '').slice(0, 30) || node?.nodeName;
            return `"${name}" from ${Math.round(previousRect.y)} to ${Math.round(currentRect.y)}`;
          });
          window.jumps.push({value, text: `${Math.round(startTime)} ms: ${moved.join(', ')}`});
        }
      }
    }).observe({type: 'layout-shift', buffered: true});
  });

const LOOK = 250;
/** Number of checks in a row without a change after which the page has finished loading. */
const QUIET_LOOKS = 10;
/** A page with fewer elements hasn't rendered its content yet. */
const EMPTY = 60;

/**
 * Waits until the page stops changing. Returns the sum of all layout shifts and a description of
 * the largest one.
 */
exports.readLayoutShifts = async page => {
  let drawn = 0;
  for (let quiet = 0; quiet < QUIET_LOOKS; quiet += 1) {
    await page.waitForTimeout(LOOK);
    const count = await page.evaluate(() => document.querySelectorAll('#root *').length);
    if (count !== drawn || count < EMPTY) {
      quiet = -1;
    }
    drawn = count;
  }
  const jumps = await page.evaluate(() => window.jumps);
  return {
    sum: jumps.reduce((sum, {value}) => sum + value, 0),
    worst: jumps.sort((a, b) => b.value - a.value)[0]?.text,
  };
};

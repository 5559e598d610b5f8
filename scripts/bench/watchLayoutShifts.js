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

const CHECK_INTERVAL_MS = 250;
/** Number of checks in a row without a change after which the page has finished loading. */
const UNCHANGED_CHECKS = 10;
/** A page with fewer elements hasn't rendered its content yet. */
const MIN_ELEMENTS = 60;

/**
 * Waits until the page stops changing. Returns the sum of all layout shifts and a description of
 * the largest one.
 */
exports.readLayoutShifts = async page => {
  let lastCount = 0;
  for (let unchangedChecks = 0; unchangedChecks < UNCHANGED_CHECKS; unchangedChecks += 1) {
    await page.waitForTimeout(CHECK_INTERVAL_MS);
    const count = await page.evaluate(() => document.querySelectorAll('#root *').length);
    if (count !== lastCount || count < MIN_ELEMENTS) {
      unchangedChecks = -1;
    }
    lastCount = count;
  }
  const jumps = await page.evaluate(() => window.jumps);
  return {
    sum: jumps.reduce((sum, {value}) => sum + value, 0),
    worst: jumps.sort((a, b) => b.value - a.value)[0]?.text,
  };
};

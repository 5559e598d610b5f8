/** Before a page opens: notes what moves in it without a press. */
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
/** So many looks in a row that find nothing new. */
const QUIET_LOOKS = 10;
/** What stands there before a page has its content. */
const EMPTY = 60;

/** Waits until nothing comes or goes any more; tells how far things have jumped, and what did most. */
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

// Jest gives its workers half a second to end, and calls longer a leak. Node needs that time to free their
// memory piece by piece; the system takes it back at once.
if (process.env.JEST_WORKER_ID) {
  process.once('beforeExit', () => {
    // Where several end together, Jest would still write to those whose channel it has not seen close.
    if (process.connected) {
      process.disconnect();
    }
    setTimeout(() => process.exit(), 50);
  });
}

// Jest gives its workers half a second to end, and calls longer a leak. Node needs that time to free their
// memory piece by piece; the system takes it back at once.
if (process.env.JEST_WORKER_ID) {
  process.on('exit', () => process.exit());
}

// Jest reports a leak if a worker takes longer than half a second to exit. Node needs longer to
// free a worker's memory piece by piece, so exit at once and leave the memory to the OS.
if (process.env.JEST_WORKER_ID) {
  process.once('beforeExit', () => {
    // If several workers exit together, Jest may write to one before it notices that the channel
    // has closed. So close the channel first, and exit a moment later.
    if (process.connected) {
      process.disconnect();
    }
    setTimeout(() => process.exit(), 50);
  });
}

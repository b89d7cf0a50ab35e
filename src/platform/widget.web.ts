// Browsers have no place for a widget.

export const hasWidgetBridge = () => false;
export const writeWidgetSummary = async (_summary: object) => false;
export const clearWidget = async () => false;

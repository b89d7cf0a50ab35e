// In the browser each script brings the texts whose keys it names: see scripts/textImports.ts.
export {};
